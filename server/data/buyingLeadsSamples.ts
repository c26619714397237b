import { dictEntry } from './dictionaries'
import { entities } from './entities'
import { regionPath } from './regionsSamples'
import { type Sample, samples } from './samples'

/** A purchase request of a business entity. */
export interface BuyingLead {
  id: string
  businessId: string
  name: string
  cpflText: string
  /** Product class: codes of both levels, each in two fields. */
  cpfl: string
  pz: string
  classify: string
  secondClassify: string
  buyingNum: string
  unit: string
  cycle: string
  /** Region codes of the delivery address and of the preferred origin. */
  address: string
  expectAddress: string
  tip: string
  lxr: string
  lxdh: string
  updateTime: string
}

/** Product, its class, and the smallest quantity. */
const goods = [
  ['早籼稻谷', '水稻', 2000],
  ['脐橙', '柑橘', 1000],
  ['蜜柚', '柚子', 500],
  ['西瓜', '西瓜', 3000],
  ['青辣椒', '辣椒', 200],
  ['土鸡蛋', '禽蛋', 50],
  ['香菇干货', '香菇', 100],
  ['黄桃', '桃', 400],
  ['老南瓜', '南瓜', 600],
  ['绿茶毛茶', '绿茶', 80],
  ['鲜活草鱼', '草鱼', 300],
  ['蔬菜', '蔬菜及其制品', 500],
  ['山茶花苗', '绿化苗木', 100],
] as const

/** Returns the buyer. Every tenth request belongs to a sample account. */
const buyerOf = ({ index }: Sample) =>
  entities[index % 10 ? 3 + ((index * 11) % (entities.length - 3)) : (index / 10) % 3]!

function createLead(some: Sample): BuyingLead {
  const [name, sort, minQuantity] = some.pick(goods)
  const { dictCode, parentId, label } = dictEntry('农产品分类', sort)
  const firstCode = parentId ? dictCode.slice(0, 4) : dictCode
  const secondCode = parentId ? dictCode : ''
  const [province, city, county] = regionPath(some.spot.regionCode)
  return {
    id: some.id,
    businessId: buyerOf(some).id,
    name,
    cpflText: label,
    cpfl: firstCode,
    pz: secondCode,
    classify: firstCode,
    secondClassify: secondCode,
    buyingNum: String(minQuantity * some.number(1, 12)),
    unit: some.pick(['斤', '斤', '斤', '箱', '']),
    cycle: some.pick(['单次', '每天', '每周', '每月']),
    address: county!.code,
    expectAddress: some.pick(['', province!.code, city!.code, county!.code]),
    tip: some.pick([
      '要新鲜，不要有虫眼，当天采当天送。',
      '',
      '个头均匀，先寄样品看货，长期要货，价格随行就市，货到付款。可以上门来收，请提前一天打电话。',
    ]),
    lxr: some.name(),
    lxdh: some.often(0.94) ? some.phone() : '',
    updateTime: some.time(),
  }
}

/** Newest first. */
export const buyingLeads = samples('buyingLead', 300, createLead)
