import { people } from '../core/people'
import { findDictEntry, getDictionary } from './dictionaries'
import { createSamples, type Sample } from './samples'
import { createShapeJson } from './villageShapes'
import { type SampleVillage, villages } from './villagesSamples'

/** Creates sample records for all villages: many for the first, 1 to `maxCount` for the others, none for the last. */
export function createVillageSamples<Row>(
  kind: string,
  [firstVillageCount, maxCount]: [number, number],
  createRecord: (sample: Sample, village: SampleVillage) => Row,
) {
  const countOf = (village: SampleVillage, villageIndex: number) => {
    if (!villageIndex) return firstVillageCount
    return villageIndex === villages.length - 1
      ? 0
      : 1 + (Number(village.dictCode.slice(6, 12)) % maxCount)
  }
  return villages.flatMap((village, villageIndex) =>
    createSamples(`${kind} ${village.dictCode}`, countOf(village, villageIndex), (sample) =>
      createRecord(sample, village),
    ),
  )
}

/** Kind, title, subject of the photo, and summary. */
const newsLines = [
  [
    '村务公开',
    '一季度村级财务收支公示',
    '',
    '收入、支出和结余逐笔列出，有疑问可到村部查看原始票据。',
  ],
  [
    '乡村振兴',
    '三组机耕道硬化完工，收割机直接开到田边',
    'fields',
    '全长一点八公里，沿线一百四十多亩水田受益。',
  ],
  [
    '党建动态',
    '党员包组到户，帮独居老人检修电路',
    'house',
    '十二名党员分成四组，一个周末走访了六十七户。',
  ],
  [
    '文明风采',
    '重阳节长寿宴摆了二十桌',
    'village',
    '村里的大厨掌勺，年轻人端菜，九十岁以上的老人坐上座。',
  ],
  [
    '通知公告',
    '关于山塘清淤期间暂停供水的通知',
    'reservoir',
    '请各组提前蓄好灌溉用水，预计三天后恢复。',
  ],
  ['政策文件', '耕地地力保护补贴发放办法', '', '补贴按确权面积计算，直接打到一卡通。'],
  ['村务公开', '低保和临时救助名单公示', '', '公示七天，有不同意见请向村务监督委员会反映。'],
  [
    '乡村振兴',
    '再生稻头季亩产过千斤，合作社当天收购当天结账',
    'paddy',
    '村民把谷子送到晒谷坪，过秤、验水分、付款一次办完，最远的一户也只排了二十分钟队。',
  ],
  ['党建动态', '支部讨论晒谷坪扩建方案', 'farm', '表决通过，下月动工。'],
  ['文明风采', '村里的孩子在县运动会拿了两块金牌', 'school', '跳绳和八百米都是第一名。'],
  [
    '通知公告',
    '新一批农机购置补贴开始登记',
    'farm',
    '请带购机发票和身份证到村部，登记到月底截止。',
  ],
  ['政策文件', '农村宅基地审批流程和所需材料', '', '带户口本和身份证到村部即可办理。'],
  [
    '村务公开',
    '村集体厂房出租合同公开',
    'house',
    '租期五年，租金按年入账，全部用于路灯和水渠维护。',
  ],
  [
    '乡村振兴',
    '二十盏太阳能路灯亮起来了',
    'village',
    '从村口一直装到小学门前，晚上走路不用再打手电。',
  ],
  [
    '党建动态',
    '主题党日：一起清理河道漂浮物',
    'river',
    '三个小时清出垃圾两拖拉机，河边重新种上了垂柳。',
  ],
  ['文明风采', '最美庭院评选结果出炉', 'village', '十户上榜，奖品是一棵桂花树苗。'],
  ['通知公告', '本周六集中接种牲畜疫苗', 'farm', '请把牛羊关在圈里，兽医上门免费接种。'],
  ['政策文件', '城乡居民医保缴费说明', '', '可以在手机上缴，也可以到村部代办。'],
  ['村务公开', '年度一事一议筹资筹劳方案公示', '', '重点修两处塌方的水渠，自愿出工的可以抵筹资。'],
  [
    '乡村振兴',
    '返乡青年办起了菌菇棚，带着八户一起干',
    'farm',
    '第一批平菇已经上市，八户人家每天按采摘量结工钱。',
  ],
] as const

export const toParagraphs = (texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

export const villageNews = createVillageSamples('village news', [20, 6], (sample, village) => {
  const [kind, title, photo, summary] = newsLines[sample.index % newsLines.length]!
  const photoList = photo ? sample.photos(`photos/${photo}`) : []
  return {
    id: sample.id,
    villageId: village.id,
    publishTypeCode: findDictEntry('村社新闻类型', kind).dictCode,
    title,
    htmlContent: `<p>${summary}</p>`,
    photoList,
    infoComes: sample.index % 5 ? `${village.name}村部` : '',
    publishTime: sample.time(),
    content:
      toParagraphs([summary, '详情可到村部咨询，也可以联系本组组长。']) +
      photoList.map((url) => `<p><img src="${url}" alt=""></p>`).join(''),
  }
})

/** "1" for a need or "0" for an offer, both levels of its class, title and text. */
const supplyLines = [
  ['0', '农产品', '粮油', '自家再生稻米五百斤', '今年新米，不抛光，可以先拿两斤回去煮着尝尝。'],
  ['1', '农资农具', '农机具', '想借一台小型旋耕机用两天', '菜地两亩，自己带油，用完洗干净送回。'],
  [
    '0',
    '生产服务',
    '飞防植保',
    '无人机打药，三十亩起飞',
    '持证飞手，自带药剂也可以，当天预约第二天到田。',
  ],
  ['1', '劳务用工', '季节工', '摘辣椒请四个人，包一顿中饭', '早上六点到十一点，按斤算，当天结清。'],
  ['0', '生活服务', '闲置物品', '八成新的铁皮谷仓两个', '能装三千斤，自己来拉，给包烟钱就行。'],
  [
    '1',
    '农产品',
    '蔬菜',
    '收购本地白萝卜，做酱菜用',
    '要中等个头、不空心的，先要两千斤，后面还要。',
  ],
  ['0', '生产服务', '代收烘干', '烘干机排班到月底，湿谷随到随烘', '按干谷算价，晚上也有人值班。'],
  [
    '1',
    '生活服务',
    '家电维修',
    '冰箱不制冷了，找师傅上门看看',
    '买了六年，压缩机还响，白天都有人在家。',
  ],
  ['0', '农资农具', '肥料', '腐熟羊粪二十吨，可以送到田头', '堆了一年，没有异味，五吨起送。'],
  [
    '1',
    '生产服务',
    '技术指导',
    '柚子树叶子发黄，请懂行的来看看',
    '树龄八年，去年还好好的，来回车费我出。',
  ],
  ['0', '劳务用工', '手艺人', '砌灶、修瓦、打地坪', '干了三十年，先看活再谈价。'],
  ['1', '生活服务', '拼车出行', '每周五去县城，想找人拼车', '早上七点走，下午四点回，油钱平摊。'],
  ['0', '农产品', '畜禽', '散养土鸡三十只', '都在林子里跑，八个月以上，现抓现称。'],
] as const

export const villageSupplies = createVillageSamples(
  'village supply',
  [24, 5],
  (sample, village) => {
    const [provide, firstClass, secondClass, supplyTitle, content] =
      supplyLines[sample.index % supplyLines.length]!
    const codeOf = (label: string) => findDictEntry('供需分类', label).dictCode
    return {
      id: sample.id,
      villageId: village.id,
      // One account has more than a page of posts.
      userId: (sample.index % 2 ? people[2]! : sample.person).userId,
      provide,
      supplyTitle,
      content,
      suppliesStr:
        sample.index % 6 === 4
          ? ''
          : JSON.stringify({
              firstLabel: firstClass,
              secondLabel: secondClass,
              firstCode: codeOf(firstClass),
              secondCode: codeOf(secondClass),
            }),
      publisher: sample.name(),
      contact: sample.phone(),
      cover: sample.withProbability(0.3) ? sample.photos('photos/farm')[0]! : '',
      createTime: sample.time(),
    }
  },
)

/** Sights, by the labels of "乡村文旅类型". */
const sights: Record<string, readonly string[]> = {
  自然风光: ['云梯田观景台', '月亮塘'],
  古建老宅: ['百年老戏台', '石板巷老宅群'],
  传承技艺: ['手工竹编', '古法榨油'],
  民间艺术: ['花鼓戏班', '布贴画'],
  乡村美食: ['柴火鱼馆', '糯米甜酒'],
  民俗活动: ['开秧门', '正月舞草龙'],
  红色记忆: ['渡口交通站旧址', '老兵故事屋'],
  土特产: ['高山香米', '烟熏腊味'],
  宗教场所: ['青石古寺', '村口土地庙'],
  民间偏方: ['艾草泡脚方', '枇杷叶止咳茶'],
}
const sightKinds = getDictionary('乡村文旅类型')

export const villageCultures = createVillageSamples(
  'village culture',
  [44, 5],
  (sample, village) => {
    const { label, dictCode } = sightKinds[sample.index % sightKinds.length]!
    const name = sample.pick(sights[label]!)
    const summary = `${village.name}的${name}，步行就能到，全年开放。`
    return {
      id: sample.id,
      villageId: village.id,
      type: dictCode,
      isUp: 1,
      title: name,
      htmlContent: `<p>${summary}</p>`,
      picture: sample.withProbability(0.7) ? sample.photos('photos/scenery')[0]! : '',
      someone: sample.name(),
      contact: sample.phone(),
      content: toParagraphs([summary, '进村后跟着路牌走，停车免费。']),
      createTime: sample.time(),
      mapData: createShapeJson(village, sample, sample.index % 3 ? 'Polygon' : 'Point'),
    }
  },
)
