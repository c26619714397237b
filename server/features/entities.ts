import { entities, type SampleEntity } from '../data/entities'
import { additionsTo, isVideo, positionOnHomepage } from '../data/entityHomepages'
import { demands, products } from '../data/goods'
import { spotFilters } from '../data/spots'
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
    productList: products.filter(own).map(({ productId, photo, productName, unit, price }) => ({
      productId,
      productPicture: photo,
      prodcutName: productName,
      prodcutUnit: unit,
      price,
      cpms: productName,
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

/** The public side of business entities: directory, products, demands. */
export function entityPages(platform: Platform) {
  resource<SampleEntity>(platform, {
    rows: entities,
    list: {
      path: '/portal/api/mh/tJyglJyzt/getListByXz',
      contains: ['jyztmc'],
      // This call names the entity's type `id`.
      where: { ...spotFilters, id: ({ jyztlx }, type) => jyztlx === type },
      sort: (a, b, { px }) => (px === 'orderLx' ? b.viewNum - a.viewNum : 0),
    },
  })
  platform.get('/portal/api/mh/tJyglJyzt/businessInfo', (request) => {
    const { businessId } = textsOf(request)
    const entity = entities.find(({ id }) => id === businessId)
    if (!entity) throw new Refusal('经营主体不存在')
    return ok(publicPage(entity))
  })

  resource<(typeof products)[number]>(platform, {
    rows: products,
    list: {
      path: '/portal/api/mh/tJyztCp/selectGoodProduct',
      equals: ['productCate', 'businessId'],
      where: { ...spotFilters, name: ({ productName }, text) => productName.includes(text) },
      reply: 'recordCount',
    },
    detail: { path: '/portal/api/mh/tJyglJyzt/productDetail', key: 'productId' },
  })

  resource<(typeof demands)[number]>(platform, {
    rows: demands,
    list: {
      path: '/portal/api/mh/tJyglJyzt/productionNeeds',
      contains: ['bt'],
      equals: ['productionNeedsType', 'supplyOrDemand', 'businessId'],
      where: spotFilters,
    },
    detail: '/portal/api/mh/tJyglJyzt/getProduceNeedDetail',
  })
}
