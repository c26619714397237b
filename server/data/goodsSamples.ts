import dayjs from 'dayjs'
import { gcj02ToWgs84 } from '../../src/utils/coordinates'
import { getFileUrl } from '../core/storedFiles'
import { findDictEntry } from './dictionaries'
import { entities, type SampleEntity } from './entities'
import { traces } from './farmTracesSamples'
import { regionCodeOf } from './regionsSamples'
import { pick, seededRandom } from './seededRandom'

const timeHoursAgo = (hours: number) => dayjs().subtract(hours, 'hour').format('YYYY-MM-DD HH:mm')

/** Returns the fields with which products and needs describe their entity. */
export const getEntityFields = ({ id, jyztmc, image, jyztlx, contact }: SampleEntity) => ({
  businessId: id,
  businessName: jyztmc,
  businessHead: image,
  businessType: jyztlx,
  contact,
})

/** Returns the entity's fields and position, for products and needs that appear at this position. */
export const getFieldsWithEntityPosition = (entity: SampleEntity) => ({
  ...getEntityFields(entity),
  address: entity.addr,
  jd: entity.jd,
  wd: entity.wd,
  regionCode: entity.regionCode,
})

/**
 * Returns the entity's fields, and the address and position of its product or post. The position is converted from
 * GCJ-02; if it's missing, the entity's is used.
 */
export const getFieldsWithOwnPosition = (
  entity: SampleEntity,
  { address, jd, wd }: { address: string; jd: number | string; wd: number | string },
) => {
  const [east, north] = jd && wd ? gcj02ToWgs84(jd, wd) : [entity.jd, entity.wd]
  return {
    ...getEntityFields(entity),
    address,
    jd: east,
    wd: north,
    regionCode: regionCodeOf(address),
  }
}

/** Name, class, price, unit, way of selling, and subject of the photo. */
const productKinds = [
  ['高山生态大米', '水稻', 6.8, '斤', '批发零售', 'rice'],
  ['脆甜蜜柚', '柚子', 4.5, '斤', '现场采摘', 'pomelo'],
  ['霜后椪柑', '柑橘', 3.2, '斤', '批发零售', 'orange'],
  ['沙瓤西瓜', '西瓜', 1.8, '斤', '批发零售', 'watermelon'],
  ['露天辣椒', '辣椒', 5, '斤', '订单销售', 'pepper'],
  ['林下土鸡蛋', '禽蛋', 1.5, '枚', '网上销售', 'egg'],
  ['明前绿茶', '绿茶', 180, '斤', '网上销售', 'tea'],
  ['原木香菇', '香菇', 38, '斤', '批发零售', 'mushroom'],
  ['黄桃', '桃', 7.5, '斤', '现场采摘', 'peach'],
  ['粉糯南瓜', '南瓜', 1.2, '斤', '订单销售', 'pumpkin'],
  ['稻鸭共作有机红米（真空小包装，老人小孩都爱吃）', '水稻', 12.8, '斤', '网上销售', 'rice'],
] as const

/** The fragment ends in ".mp4", because the app doesn't recognise ".m4v" as a video. */
const videoUrl = getFileUrl('films/goods.mp4')

/** Returns photos for most products, a video for some, and an empty list for a few. */
function createPictures(id: string, picture: string) {
  const randomValue = seededRandom('pictures', id)
  if (randomValue < 0.06) return []
  if (randomValue < 0.14) return [{ url: videoUrl, type: 'video' }]
  const count = Math.ceil(3 * seededRandom('count', id))
  return Array.from({ length: count }, (_, pictureIndex) => ({
    url: getFileUrl(`products/${picture}-${id}-${pictureIndex}.jpg`),
    type: 'photo',
  }))
}

/** Returns the ids of a harvest of the same product class and of its trace, for some of the products. */
function findTrace(id: string, classCode: string) {
  if (seededRandom('traced', id) > 0.6) return undefined
  const [trace] = traces.filter(({ classify }) => classify.endsWith(classCode))
  return trace && { traceSourceId: trace.id, harvestId: trace.harvestId }
}

/** Products for sale. Newest first. */
export const products = entities
  .filter(({ id }) => seededRandom('sells', id) < 0.6)
  .flatMap((seller) =>
    productKinds
      .filter(([name]) => seededRandom('stock', seller.id, name) < 0.4)
      .map((productKind) => ({ seller, productKind })),
  )
  .sort(
    (a, b) =>
      seededRandom(a.seller.id, a.productKind[0]) - seededRandom(b.seller.id, b.productKind[0]),
  )
  .map(({ seller, productKind: [name, className, price, unit, sellMethod, picture] }, index) => {
    const id = String(1870000000000000000n + BigInt(index))
    const pictures = createPictures(id, picture)
    const { dictCode, id: classification } = findDictEntry('农产品分类', className)
    return {
      ...getFieldsWithEntityPosition(seller),
      id,
      productId: id,
      productName: name,
      productCate: dictCode,
      classification,
      price,
      unit,
      salesType: sellMethod,
      sellMethod,
      photo: pictures[0]?.url ?? '',
      type: pictures[0]?.type ?? '',
      productPictureVOList: pictures,
      productIntroduce: `${name}，自家地里种的，按订单采收，当天发货。`,
      location: seller.addr,
      surplusNum: 100 * Math.floor(60 * seededRandom('left', id)),
      saleStartTime: timeHoursAgo(index * 3),
      saleEndTime: dayjs().add(60, 'day').format('YYYY-MM-DD HH:mm'),
      ...findTrace(id, dictCode),
    }
  })

/** Name, kind, smallest quantity, unit. */
const materialKinds = [
  ['水稻育秧盘', '农资农具', 500, '个'],
  ['腐熟有机肥', '肥料', 10, '吨'],
  ['旋耕机（可租）', '农机具', 1, '台'],
  ['早稻种子', '种子种苗', 100, '斤'],
  ['果树苗', '种子种苗', 200, '株'],
  ['保鲜周转筐', '农资农具', 100, '个'],
] as const

function createDemand(index: number, id: string) {
  const supplyOrDemand = Math.floor(index / 2) % 2
  const [itemName, wzlx, minQuantity, unit] = pick(materialKinds, id)
  const needNum = minQuantity * Math.ceil(5 * seededRandom('packets', id))
  return {
    suppliesId: id,
    productionNeedsType: 'wz',
    supplyOrDemand,
    bt: `${supplyOrDemand ? '求购' : '供应'}${itemName}${needNum}${unit}`,
    wzlx,
    needNum,
    unit,
    description: '可以上门看货，价格当面谈。',
  }
}

/** Materials that entities need or offer for production. Newest first. */
export const demands = entities
  .filter(({ id }) => seededRandom('needs', id) < 0.4)
  .map((entity, index) => {
    const id = String(1880000000000000000n + BigInt(index))
    const demandFields = createDemand(index, id)
    return {
      ...getFieldsWithEntityPosition(entity),
      ...demandFields,
      id,
      title: demandFields.bt,
      url: entity.image,
      businessTypeId: entity.jyztlx,
      publishTime: timeHoursAgo(index * 7 + 2),
      byDate: dayjs().add(30, 'day').format('YYYY-MM-DD'),
    }
  })
