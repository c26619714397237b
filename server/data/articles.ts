/*
 * Builds the sample news articles and the trading guide texts that the server keeps in memory. The
 * titles stand in a table by column, and `articles` walks it in rounds: round 0 takes the first
 * title of each column, round 1 the second, until the longest list is used up. `guideArticles`
 * then makes one entry per dictionary item by copying the first article and replacing its id,
 * title and text, so `articles` must exist and hold at least one row before it.
 */
import { getDictionary } from './dictionaries'
import { createSamples } from './samples'

/** Returns one title per combination of subject and aspect. */
const combineTitles = (subjects: string, aspects: string) =>
  aspects.split(' ').flatMap((aspect) => subjects.split(' ').map((subject) => subject + aspect))

/**
 * The position of a column counts, because it goes into the ids and dates of its articles.
 * `combineTitles` splits at spaces, so a phrase must not contain one; subjects change fastest. The
 * first column has 4 subjects and 4 aspects, which gives 16 titles, the longest list. Two columns
 * share a name, and only `code` tells them apart.
 */
const columns = [
  {
    code: '9',
    name: '政策法规',
    from: '农业农村政策研究中心',
    titles: combineTitles(
      '耕地地力保护补贴 农机购置与应用补贴 家庭农场扶持 高标准农田建设',
      '政策问答 实施细则发布 申报时间和材料清单 有哪些变化，一张图看懂',
    ),
  },
  {
    code: '10',
    name: '地方法规',
    from: '云禾省农业农村局',
    titles: combineTitles(
      '农村产权流转交易管理办法 农村集体资产监督管理条例 山塘水库保护条例',
      '公布施行 修订草案公开征求意见 配套文件下发，明确村级审查和公示的期限',
    ),
  },
  {
    code: '11',
    name: '行业标准',
    from: '农产品质量标准网',
    titles: combineTitles(
      '稻米分级 茶叶冷链运输 柑橘采后处理 植保无人机作业',
      '新标准明年起执行 技术规范解读 检验要点',
    ),
  },
  {
    code: '1',
    name: '媒体焦点',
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
    code: '5',
    name: '生产技术',
    from: '农技推广站',
    titles: combineTitles('早稻 油菜 柑橘 辣椒 香菇', '病虫害防治要点 水肥管理 抗旱保苗这样做'),
  },
  {
    code: '15',
    name: '生产技术',
    from: '畜牧水产服务中心',
    titles: combineTitles('生猪 草鱼 土鸡 麻鸭', '春季防疫 饲料配比 越冬管理'),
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
    code: '17',
    name: '三农资讯',
    from: '平台运营中心',
    titles: [
      '种植补贴申报功能上线，手机上三步就能办',
      '关于产权交易保证金退还时间的说明',
      '经营主体认证材料清单更新，请留意',
      '本周六凌晨系统升级，届时暂停服务两小时',
      '随手拍评选结果公布，看看你家乡上榜没有',
      '谨防冒充平台工作人员的诈骗电话',
      ...combineTitles(
        '农民工返乡 大学生回乡 退伍军人返乡',
        '创业故事 贷款怎么申请 可以享受哪些服务',
      ),
    ],
  },
]

/**
 * The title goes into the markup as it stands, so it must be plain text without HTML characters.
 * `picture` is the round number, so articles of the same round show the same image.
 */
const articleHtml = (title: string, picture: number) => `
<p>${title}。记者走进田间地头，看到一派忙碌景象：机手在调试设备，农户在核对清单，村干部挨家挨户做登记。</p>
<p><img src="/images/scene/${picture}.jpg" style="width:900px" /></p>
<p>“以前要跑三趟，现在手机上点一点就办好了。”种植大户老周说，今年他家种了一百二十亩水稻，从选种到卖粮都在平台上完成。</p>
<table><tr><th>项目</th><th>去年</th><th>今年</th></tr><tr><td>种植面积（亩）</td><td>96</td><td>120</td></tr><tr><td>亩均收入（元）</td><td>1,380</td><td>1,560</td></tr></table>
<p>据了解，相关服务将在年底前覆盖所有乡镇。</p>`

/** Articles of all `columns`: first the newest of each column, then the next ones. */
export const articles = createSamples(
  'article',
  Math.max(...columns.map((column) => column.titles.length)),
  (sample) =>
    columns.flatMap(({ code, name, from, titles }, columnIndex) => {
      const title = titles[sample.index]
      // Shorter columns run out before the longest one; the empty array makes `flatMap` add
      // nothing for them.
      if (!title) return []
      // A round lies three days before the previous one and a column a third of a day before its
      // neighbour. The eighth column is 7 / 3 = 2.33 days back, still less than 3, so the list
      // stays sorted from newest to oldest across rounds.
      const time = sample.day(-1 - sample.index * 3 - columnIndex / 3, 'YYYY-MM-DD 09:30:00')
      // All columns of a round share one `sample.id`, so its tenth character is replaced by the
      // column index to tell the articles apart. This keeps the length only while the index has
      // one digit, which means at most ten columns.
      const article = {
        id: `${sample.id.slice(0, 9)}${columnIndex}${sample.id.slice(10)}`,
        bt: title,
        wzlx: code,
        wzlxText: name,
        fbr: from,
        createTime: time,
        releasetime: time,
        llcs: sample.index % 8 !== 5 ? sample.number(12, 4800) : '',
        nr: articleHtml(title, sample.index),
      }
      return [article]
    }),
).flat()

export type SampleArticle = (typeof articles)[number]

const stepsHtml = (title: string, lines: string[]) =>
  `<h3>${title}</h3><ol>${lines.map((line) => `<li>${line}</li>`).join('')}</ol>`

/**
 * The keys must match the dictionary labels exactly, because `guideArticles` looks texts up by
 * label and falls back to an empty text.
 */
const guides: Record<string, string> = {
  交易流程: [
    stepsHtml('转出方', [
      '向村委会提出申请，准备权属证明。',
      '乡镇审查材料，通过后在平台公告。',
      '成交后签订合同，领取交易鉴证书。',
    ]),
    stepsHtml('受让方', [
      '在交易大厅找到项目，查看公告和位置。',
      '完成认证后报名，按时缴纳保证金。',
      '竞价成功后签署成交确认书，五个工作日内签订合同。',
    ]),
  ].join(''),
  竞价费用缴纳规则: `<p>报名费和保证金须在报名截止前转入公告写明的账户，并上传转账凭证。</p>
<table><tr><th>费用</th><th>何时缴</th><th>能否退</th></tr><tr><td>报名费</td><td>报名时</td><td>不退</td></tr>
<tr><td>保证金</td><td>报名截止前</td><td>未竞得者五个工作日内原路退回</td></tr><tr><td>鉴证费</td><td>成交后</td><td>不退</td></tr></table>`,
  报名须知: stepsHtml('报名前请确认', [
    '已完成个人或企业认证。',
    '姓名、证件与报名人一致。',
    '已到现场看过地块，了解四至和现状。',
  ]),
}

/** Articles for the tabs of the trading guide. One has no text yet. */
export const guideArticles: SampleArticle[] = getDictionary('交易指南app菜单').map(
  ({ label, dictCode }) => ({
    ...articles[0]!,
    id: dictCode,
    bt: label,
    nr: guides[label] ?? '',
  }),
)
