import { findDictEntry } from './dictionaries'
import { entities } from './entities'
import { getRegionPath } from './regionsSamples'
import { createSamples, type Sample } from './samples'

/** A buying lead: a product that a business entity wants to buy. */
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
const productKinds = [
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

/** Returns the entity that wants to buy. Every tenth buying lead belongs to a sample account. */
const buyerOf = ({ index }: Sample) =>
  entities[index % 10 ? 3 + ((index * 11) % (entities.length - 3)) : (index / 10) % 3]!

function createLead(sample: Sample): BuyingLead {
  const [name, className, minQuantity] = sample.pick(productKinds)
  const { dictCode, parentId, label } = findDictEntry('农产品分类', className)
  const firstCode = parentId ? dictCode.slice(0, 4) : dictCode
  const secondCode = parentId ? dictCode : ''
  const [province, city, county] = getRegionPath(sample.spot.regionCode)
  return {
    id: sample.id,
    businessId: buyerOf(sample).id,
    name,
    cpflText: label,
    cpfl: firstCode,
    pz: secondCode,
    classify: firstCode,
    secondClassify: secondCode,
    buyingNum: String(minQuantity * sample.number(1, 12)),
    unit: sample.pick(['斤', '斤', '斤', '箱', '']),
    cycle: sample.pick(['单次', '每天', '每周', '每月']),
    address: county!.code,
    expectAddress: sample.pick(['', province!.code, city!.code, county!.code]),
    tip: sample.pick([
      '要新鲜，不要有虫眼，当天采当天送。',
      '',
      '个头均匀，先寄样品看货，长期要货，价格随行就市，货到付款。可以上门来收，请提前一天打电话。',
    ]),
    lxr: sample.name(),
    lxdh: sample.withProbability(0.94) ? sample.phone() : '',
    updateTime: sample.time(),
  }
}

/** Newest first. */
export const buyingLeads = createSamples('buyingLead', 300, createLead)
