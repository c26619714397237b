import { getDictionary } from './dictionaries'
import { createVillageSamples, toParagraphs } from './villagePostsSamples'
import { createShapeJson } from './villageShapes'

/** Village plans by type ("本村规划类型"): name without the village's name, and description. */
const planTexts: Record<string, readonly [name: string, about: string][]> = {
  耕地保护: [['永久基本农田保护区', '区内只种粮油，田埂和水渠由村里统一维护。']],
  建设用地: [['新村安置点', '每户一百二十平方米，水、电、路和排污一次铺好。']],
  留白用地: [['预留发展用地', '五年内不批准建房，留给将来的公共项目。']],
  种植基地: [['高山香米示范基地', '统一供种、统一收割，合作社包回收。']],
  加工园区: [['粮油加工小园区', '先建烘干线和冷库，再引进一家碾米厂。']],
  乡村旅游: [['溪谷步道和露营地', '沿溪修三公里步道，配两处厕所和一个停车场。']],
  村级服务中心: [['便民服务中心扩建', '一楼办事，二楼开会，老人不用再爬楼梯。']],
  学校: [['村小学操场改造', '换成塑胶跑道，晚上向村民开放。']],
  卫生室: [['标准化卫生室', '增加两张观察床，每周有乡镇医生坐诊。']],
  文化广场: [['文化广场和戏台', '赶集、看戏、跳舞都在这里。']],
  村道: [['环村公路拓宽（含三处会车平台、两座涵洞和沿线路灯）', '路面由三米半加宽到五米。']],
  机耕道: [['田间机耕道', '收割机可以直接开到田边。']],
  停车场: [['村口停车场', '六十个车位，节假日也够用。']],
  水源保护: [['饮用水源保护区', '上游禁止养殖和施药，每月检测一次。']],
  山林保护: [['后山封山育林区', '封育八年，护林员每天巡山。']],
  污水处理: [['生活污水处理站', '四十户先接管网，出水可以浇菜。']],
  古树名木: [['古樟树保护点', '树龄四百多年，周围十五米不动土。']],
  传统民居: [['石板巷老宅修缮', '修旧如旧，屋主可以申请补助。']],
}
const planTypes = getDictionary('本村规划类型').flatMap((kind) =>
  kind.children.map((type) => ({ kind, type })),
)
const lineTypes = ['村道', '机耕道']
const pointTypes = ['古树名木', '停车场', '卫生室']

export const villagePlans = createVillageSamples('village plan', [150, 8], (sample, village) => {
  const { kind, type } = planTypes[sample.index % planTypes.length]!
  const [name, planSummary] = sample.pick(planTexts[type.label]!)
  const introduction = toParagraphs([planSummary, '方案已经村民代表会议讨论通过，图纸在村部公开。'])
  const shapeType = lineTypes.includes(type.label) ? 'LineString' : 'Polygon'
  return {
    id: sample.id,
    villageId: village.id,
    type: `${type.dictCode},${kind.dictCode},`,
    typeText: type.label,
    isShow: 1,
    name: `${village.name}${name}`,
    contact: sample.withProbability(0.8) ? sample.name() : '',
    phone: sample.withProbability(0.8) ? sample.phone() : '',
    url: sample.withProbability(0.4) ? sample.photos('photos/village')[0]! : '',
    introduction,
    introductionText: planSummary,
    mapData: createShapeJson(
      village,
      sample,
      pointTypes.includes(type.label) ? 'Point' : shapeType,
    ),
  }
})

const homestayTexts = [
  ['溪边小院', '四间房，推窗就是溪水，早上听得见鸟叫。'],
  ['老粮仓客栈', '粮仓改的，冬暖夏凉，院子里可以烤火。'],
  ['半山茶舍', '主人自己种茶，住下来可以跟着采一筐。'],
  ['禾田人家', '一楼吃饭，二楼住宿，菜都是当天从地里摘的。'],
  ['青瓦大院（可整院包住，含厨房、烧烤台和儿童沙池）', '八间房，适合几家人一起来。'],
  ['竹林里', '三间木屋，离停车场两百米，行李有人接。'],
] as const

export const villageHomestays = createVillageSamples(
  'village homestay',
  [80, 3],
  (sample, village) => {
    const [title, homestaySummary] = homestayTexts[sample.index % homestayTexts.length]!
    return {
      id: sample.id,
      villageId: village.id,
      isUp: 1,
      title,
      htmlContent: `<p>${homestaySummary}</p>`,
      picture: sample.withProbability(0.75) ? sample.photos('photos/house')[0]! : '',
      someone: sample.withProbability(0.9) ? sample.name() : '',
      contact: sample.withProbability(0.9) ? sample.phone() : '',
      content: toParagraphs([homestaySummary, '请提前一天打电话订房，周末要早一些。']),
      createTime: sample.time(),
      mapData: createShapeJson(village, sample, sample.index % 2 ? 'Point' : 'Polygon'),
    }
  },
)
