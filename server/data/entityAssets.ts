import dayjs from 'dayjs'
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { createSamples, type Sample } from './samples'

const remarks = [
  '',
  '',
  '发票在村部',
  '放在机耕道边的仓库里，钥匙找会计拿，借用要登记，用完冲洗干净',
]
const makers = ['湘禾农业机械厂', '云岭农资有限公司', '']

/** Name, unit and unit price. */
const assetKinds = [
  ['谷物烘干塔', '台', 86000],
  ['保鲜冷库', '座', 120000],
  ['钢架大棚', '个', 18000],
  ['水肥一体化滴灌首部系统（含过滤器、施肥泵和控制柜）', '套', 9600],
  ['电子地磅', '台', 4200],
  ['抽水泵', '台', 900],
] as const

/** Name, kind, unit, price, variety. */
const productionMaterialKinds = [
  ['高效氯氟氰菊酯', '1', '瓶', 12, '水乳剂'],
  ['复合肥', '2', '袋', 165, '15-15-15'],
  ['腐熟羊粪有机肥', '2', '袋', 28, ''],
  ['早稻种子', '3', '斤', 32, '中早39'],
  ['油菜种子', '3', '包', 18, '沣油737'],
  ['可降解地膜', '4', '卷', 95, ''],
] as const

function createPurchase(sample: Sample, price: number) {
  const daysSincePurchase = sample.number(20, 900)
  const gmsl = sample.number(1, 8)
  return {
    gmsl: String(gmsl),
    gmzj: String(gmsl * price),
    gmsj: sample.day(-daysSincePurchase),
    sccj: sample.pick(makers),
    scrq: sample.withProbability(0.5) ? sample.day(-daysSincePurchase - 60) : '',
    bz: sample.pick(remarks),
  }
}

const fixedAssets = createSamples('fixedAsset', 84, (sample) => {
  const [mc, jldw, price] = assetKinds[sample.number(0, assetKinds.length - 1)]!
  const assetIds = { id: sample.id, jyztid: sample.owner.entity.id }
  return { ...assetIds, tzlx: '1', mc, jldw, ...createPurchase(sample, price) }
})

const productionMaterials = createSamples('productionMaterial', 84, (sample) => {
  const [mc, wzlx, jldw, price, pz] =
    productionMaterialKinds[sample.number(0, productionMaterialKinds.length - 1)]!
  const materialIds = { id: sample.id, jyztid: sample.owner.entity.id }
  const jxs = sample.pick(['镇上农资店', '县供销社', ''])
  return { ...materialIds, tzlx: '3', mc, wzlx, jldw, pz, jxs, ...createPurchase(sample, price) }
})

/** Purchases of entities: fixed assets (`tzlx` "1") and production materials ("3"). */
export const purchases: { id: string; jyztid: string; tzlx: string; mc: string }[] = [
  ...fixedAssets,
  ...productionMaterials,
]

/** Name, kind, model, price, and colour and icon of the picture. */
const machineKinds = [
  ['履带旋耕机', '旋耕机', '1GLZ-230', 58000, 'orange/tractor'],
  ['乘坐式高速插秧机', '播种机', '2ZGQ-8D', 92000, 'green/plant'],
  ['植保无人机', '植保机械中耕机', 'T-40', 46000, 'blue/drone'],
  ['轮式拖拉机', '拖拉机', '704-A', 73000, 'red/tractor'],
  ['背负式割草机', '剪草机', 'BG-430', 1280, 'lime/leaf'],
  ['油茶籽脱壳清选一体机（合作社与村集体共有）', '脱粒机', 'TK-300', 16500, 'brown/engine'],
] as const

export const machines = createSamples('machine', 78, (sample) => {
  const [njmc, njfl, xh, price, picture] = machineKinds[sample.number(0, machineKinds.length - 1)]!
  const subsidy = Math.round(price * 0.3)
  const sl = sample.pick([1, 1, 2, 3])
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    njmc,
    njfl,
    xh,
    cph: sample.withProbability(0.4) ? `云A·${sample.number(10000, 99999)}` : '',
    mphm: sample.withProbability(0.7) ? `MP${sample.number(100000, 999999)}` : '',
    jxs: '县农机供应站',
    sccj: '湘禾农业机械厂',
    purchaseYear: dayjs().subtract(sample.number(0, 12), 'year').format('YYYY'),
    name: sample.name(),
    townShip:
      /[^县区市]+?(?:街道|[镇乡])/.exec(sample.village.fullname)?.[0] ?? sample.village.name,
    sl,
    unitPrice: price,
    unitSubsidy: subsidy,
    allSubsidy: subsidy * sl,
    gmzj: price * sl,
    cover: `/images/menu/${picture}.png`,
    pictureUrl: [],
    files: [],
    dz: '',
    bz: sample.pick(remarks),
  }
})

export const entityMembers = createSamples('entityMember', 90, (sample) => {
  const birthYear = dayjs().subtract(sample.number(24, 70), 'year').format('YYYY')
  const hasShares = sample.withProbability(0.7)
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    cymc: sample.name(),
    sex: sample.pick(['0', '1']),
    lxdh: sample.phone(),
    cyzjhm: `430000${birthYear}0101${sample.number(100, 999)}X`,
    career: sample.pick(['8', '8', '8', '2', '4', '10']),
    employmentStatus: sample.pick(['0', '0', '1', '2']),
    educationalStatus: sample.pick(['1', '2', '2', '3', '4', '5']),
    maritalStatus: sample.pick(['0', '0', '1']),
    cgbl: hasShares ? String(sample.number(1, 30, 1)) : '',
    rjcze: hasShares ? String(sample.number(1, 40) * 1000) : null,
    rjczrq: hasShares ? `${sample.day(-sample.number(300, 2000))} 00:00:00` : null,
    sccgrq: hasShares ? `${sample.day(-sample.number(30, 299))} 00:00:00` : null,
    personalPhotoList: sample.withProbability(0.6) ? sample.photos('people/member') : [],
    bz: sample.pick(['', '', '理事会成员', '农忙时在外务工，联系他爱人']),
  }
})

/** Title, kind, quantity, unit, description. */
const offerTexts = [
  ['富余早稻秧苗', '种子', 300, '盘', '自育的秧苗，叶龄三叶一心，可以送到田边。'],
  ['复合肥团购余货', '化肥', 40, '袋', '仓库存放，未开封，按进价转让。'],
  ['枯草芽孢杆菌', '农药', 24, '瓶', '效期到明年六月。'],
  ['竹编采茶篓', '其他', 60, '个', '老篾匠手工编的，结实耐用。'],
] as const
const needTexts = [
  ['急需油菜种子', '种子', 50, '斤', '要包衣的，本周内下种。'],
  ['长期收有机肥，羊粪、鸡粪、菜籽饼都可以，量大可上门自提', '化肥', 200, '袋', '要腐熟过的。'],
  ['求购防虫网', '其他', 12, '捆', '四十目，三米宽。'],
] as const

export const materialPosts = createSamples('materialPost', 84, (sample) => {
  const isOffer = sample.withProbability(0.5)
  const [bt, wzlx, xqsl, sldw, sm] = isOffer ? sample.pick(offerTexts) : sample.pick(needTexts)
  const [jd, wd] = wgs84ToGcj02(sample.spot.jd, sample.spot.wd)
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    jyztmc: sample.owner.entity.name,
    supplyOrDemand: isOffer ? 0 : 1,
    materialType: isOffer ? '物资提供' : '物资需求',
    wzlx,
    bt,
    xqsjq: sample.day(-sample.number(1, 20)),
    xqsjz: sample.day(sample.number(5, 60)),
    xqsl,
    sldw,
    otherValue: '',
    createTime: sample.time(),
    sm,
    dz: sample.address,
    jd: Number(jd.toFixed(6)),
    wd: Number(wd.toFixed(6)),
  }
})
