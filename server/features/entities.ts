import { aroundDevice, entities, type SampleEntity } from '../data/entities'
import { chance } from '../data/chance'
import { additionsTo, isVideo, positionOnHomepage } from '../data/entityHomepages'
import { demands, offeredBy, products } from '../data/goods'
import { type Platform, textsOf } from '../platform'
import { ok, Refusal } from '../reply'
import { resource } from '../resource'

/** An entity's public page, with what it sells and what it needs. */
function publicPage(entity: SampleEntity) {
  const { id, jyztmc, image, jyztlx, addr, representative, contact } = entity
  const { wechatAccount, shortIntroduce, listPicture } = additionsTo(entity)
  const own = ({ businessId }: { businessId: string }) => businessId === id
  const needs = demands.filter(own)
  return {
    businessId: id,
    businessName: jyztmc,
    businessHead: image,
    type: jyztlx,
    address: addr,
    ...positionOnHomepage(entity),
    representative,
    contact,
    wechatAccount,
    zczb: 50,
    businessCreateTime: '2021-03-18',
    jj: shortIntroduce,
    businessPhoto: listPicture.map((url) => ({ url, type: isVideo(url) ? 'video' : 'photo' })),
    productList: products.filter(own).map((product) => ({
      productId: product.productId,
      productPicture: product.photo,
      prodcutName: product.productName,
      prodcutUnit: product.unit,
      price: product.price,
      cpms: product.productIntroduce,
    })),
    laborList: needs.filter(({ laborId }) => laborId),
    suppliesList: needs
      .filter(({ suppliesId }) => suppliesId)
      .map(({ suppliesId, supplyOrDemand, bt, publishTime }) => ({
        suppliesId,
        supplyOrDemand,
        suppliesTitle: bt,
        suppliesCreateTime: publishTime,
      })),
  }
}

const sellerOf = ({ businessId }: { businessId: string }) =>
  entities.find(({ id }) => id === businessId)!

/** An entity may have moved or taken another name since it offered this. */
const withSeller = <Row extends { businessId: string }>(row: Row) => ({
  ...row,
  ...offeredBy(sellerOf(row)),
})

/** Some products have an address alone. */
function productPage(product: (typeof products)[number]) {
  const seller = sellerOf(product)
  const hasPosition = chance('position', product.id) < 0.8
  const { jd, wd } = hasPosition ? positionOnHomepage(seller) : { jd: '', wd: '' }
  return { ...withSeller(product), location: seller.addr, jd, wd }
}

/** The public side of business entities: directory, products, demands. */
export function entityPages(platform: Platform) {
  resource<SampleEntity>(platform, {
    rows: entities,
    list: {
      path: '/portal/api/mh/tJyglJyzt/getListByXz',
      contains: ['jyztmc'],
      // This call names the entity's type `id`.
      where: { ...aroundDevice, id: ({ jyztlx }, type) => jyztlx === type },
      sort: (a, b, { px }) => (px === 'orderLx' ? b.viewNum - a.viewNum : 0),
    },
  })
  platform.get('/portal/api/mh/tJyglJyzt/businessInfo', (request) => {
    const { businessId } = textsOf(request)
    const entity = entities.find(({ id }) => id === businessId)
    if (!entity) throw new Refusal('经营主体不存在')
    entity.viewNum++
    return ok(publicPage(entity))
  })

  resource<(typeof products)[number]>(platform, {
    rows: products,
    list: {
      path: '/portal/api/mh/tJyztCp/selectGoodProduct',
      equals: ['businessId'],
      where: {
        ...aroundDevice,
        name: ({ productName }, text) => productName.includes(text),
        productCate: ({ productCate }, kind) => productCate.startsWith(kind),
      },
      reply: 'recordCount',
      show: withSeller,
    },
    detail: {
      path: '/portal/api/mh/tJyglJyzt/productDetail',
      key: 'productId',
      show: productPage,
    },
  })

  resource<(typeof demands)[number]>(platform, {
    rows: demands,
    list: {
      path: '/portal/api/mh/tJyglJyzt/productionNeeds',
      contains: ['bt'],
      equals: ['productionNeedsType', 'supplyOrDemand', 'businessId'],
      where: aroundDevice,
    },
    show: withSeller,
    detail: '/portal/api/mh/tJyglJyzt/getProduceNeedDetail',
  })
}
