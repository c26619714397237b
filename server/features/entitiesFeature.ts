import { aroundDevice, entities, type SampleEntity } from '../data/entities'
import { additionsTo, isVideo, positionOnHomepage } from '../data/entityHomepages'
import { demands, offeredBy } from '../data/goodsSamples'
import { labourPosts } from '../data/labourPostsSamples'
import { forSale } from '../data/market'
import { type Platform, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'

/** An entity's public page, with what it sells and what it needs. */
function publicPage(entity: SampleEntity) {
  const { id, jyztmc, image, jyztlx, addr, representative, contact } = entity
  const { wechatAccount, shortIntroduce, listPicture } = additionsTo(entity)
  const own = ({ businessId }: { businessId: string }) => businessId === id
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
    productList: forSale()
      .filter(own)
      .map((product) => ({
        productId: product.productId,
        productPicture: product.photo,
        prodcutName: product.productName,
        prodcutUnit: product.unit,
        price: product.price,
        cpms: product.productIntroduce,
      })),
    laborList: labourPosts
      .filter(({ jyztid }) => jyztid === id)
      .map((post) => ({ laborId: post.id, supplyOrDemand: post.supplyOrDemand, bt: post.bt })),
    suppliesList: demands.filter(own).map(({ suppliesId, supplyOrDemand, bt, publishTime }) => ({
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

/** The public side of business entities: directory, and the materials that they need. */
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
