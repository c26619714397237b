import dayjs from 'dayjs'
import type { Platform } from '../platform'
import { textsOf } from '../platform'
import { newId, ok } from '../reply'
import { resource } from '../resource'

interface Article {
  id: string
  bt: string
  wzlx: string
  wzlxText: string
  fbr: string
  createTime: string
  releasetime: string
  nr: string
}

const types = [
  {
    code: '1',
    name: '媒体聚焦',
    from: '青禾晚报',
    titles: [
      '春耕物资直供到村，三十个合作社用上统一配送',
      '水稻机插秧现场会召开，一天能插四十亩',
      '家庭农场主的手机账本：一季稻子赚多少算得清',
      '村级冷库建成投用，桃子多卖了半个月',
      '返乡青年办起育秧工厂，带动周边二十户增收',
      '油菜花节期间，民宿提前一周订满',
      '茶园换上太阳能虫灯，农药少打三次',
      '农村产权交易线上竞价首次突破百万元',
      '老村医的背篓换成了药品配送车',
      '山里的土蜂蜜，三天寄到城里人餐桌',
      '一条机耕道修通，三百亩梯田重新种上稻',
      '晒谷场变身夜市，一晚卖出两千斤柚子',
    ],
  },
  {
    code: '3',
    name: '行业新闻',
    from: '禾野农业观察',
    titles: [
      '柑橘黄龙病防控要点：见到这三种叶子先别慌',
      '高标准农田建设进度公布，今年新增两万亩',
      '农机购置补贴申请开始，这些材料请提前准备',
      '雨季来临，低洼田块排水须抓紧',
      '早稻收购价公布，粮站延长收粮时间',
      '生猪价格连续三周回升，补栏仍需谨慎',
      '油茶低产林改造：一亩能多收多少油',
      '设施大棚怎么选膜，五个指标看明白',
      '绿肥还田效果好，化肥可以少用两成',
      '秋播品种推荐目录发布，油菜新增四个品种',
    ],
  },
  {
    code: '9',
    name: '平台公告',
    from: '平台运营中心',
    titles: [
      '种植补贴申报功能上线，手机上三步就能办',
      '关于产权交易保证金退还时间的说明',
      '经营主体认证材料清单更新，请留意',
      '本周六凌晨系统升级，届时暂停服务两小时',
      '随手拍评选结果公布，看看你家乡上榜没有',
      '谨防冒充平台工作人员的诈骗电话',
    ],
  },
]

const body = (title: string, picture: number) => `
<p>${title}。记者走进田间地头，看到一派忙碌景象：机手在调试设备，农户在核对清单，村干部挨家挨户做登记。</p>
<p><img src="/images/scene/${picture}.jpg" style="width:900px" /></p>
<p>“以前要跑三趟，现在手机上点一点就办好了。”种植大户老周说，今年他家种了一百二十亩水稻，从选种到卖粮都在平台上完成。</p>
<table><tr><th>项目</th><th>去年</th><th>今年</th></tr><tr><td>种植面积（亩）</td><td>96</td><td>120</td></tr><tr><td>亩均收入（元）</td><td>1,380</td><td>1,560</td></tr></table>
<p>据了解，相关服务将在年底前覆盖所有乡镇。</p>`

export const articles: Article[] = types.flatMap(({ code, name, from, titles }, typeIndex) =>
  titles.map((title, index) => {
    const time = dayjs()
      .subtract(index * 2 + typeIndex, 'day')
      .format('YYYY-MM-DD 09:30:00')
    return {
      id: newId(),
      bt: title,
      wzlx: code,
      wzlxText: name,
      fbr: from,
      createTime: time,
      releasetime: time,
      nr: body(title, index),
    }
  }),
)

export function news(platform: Platform) {
  resource<Article>(platform, {
    rows: articles,
    list: {
      path: '/portal/api/mh/tJyptXwfb/mh/list',
      equals: ['wzlx'],
      where: { search: ({ bt }, text) => bt.includes(text) },
      sort: (a, b) => b.createTime.localeCompare(a.createTime),
    },
  })
  platform.get('/portal/api/mh/tJyptXwfb/mh', (request) => {
    const { id } = textsOf(request)
    // This call alone wraps the record once more.
    return ok({ data: articles.find((article) => article.id === id) ?? null })
  })
}
