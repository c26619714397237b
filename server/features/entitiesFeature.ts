import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type Listing } from '../core/listing'
import { type Platform, readParams } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { entities, entityExists, entityFilters, type SampleEntity } from '../data/entities'
import { materialPosts } from '../data/entityAssets'
import { entityCertifications, parseFoundingDate } from '../data/entityCertifications'
import { getAdditions, isVideo, toHomepagePosition } from '../data/entityHomepages'
import {
  demands,
  getFieldsWithEntityPosition,
  getFieldsWithOwnPosition,
} from '../data/goodsSamples'
import { type LabourPost, labourPosts } from '../data/labourPostsSamples'
import { getOffers } from '../data/market'

/** Returns an entity's public page with products and posts. */
function createPublicPage(entity: SampleEntity) {
  const { id, jyztmc, image, jyztlx, addr, representative, contact } = entity
  const { wechatAccount, shortIntroduce, listPicture } = getAdditions(entity)
  const isOwn = ({ businessId }: { businessId: string }) => businessId === id
  const certification = entityCertifications.find((known) => known.id === id)
  return {
    businessId: id,
    businessName: jyztmc,
    businessHead: image,
    type: jyztlx,
    address: addr,
    ...toHomepagePosition(entity),
    representative,
    contact,
    wechatAccount,
    zczb: Number(certification?.zczb) || '',
    businessCreateTime: parseFoundingDate(certification?.createdate ?? ''),
    jj: shortIntroduce,
    businessPhoto: listPicture.map((url) => ({ url, type: isVideo(url) ? 'video' : 'photo' })),
    productList: getOffers()
      .filter(isOwn)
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
    suppliesList: listMaterials()
      .filter(isOwn)
      .map(({ suppliesId, supplyOrDemand, bt, publishTime }) => ({
        suppliesId,
        supplyOrDemand,
        suppliesTitle: bt,
        suppliesCreateTime: publishTime,
      })),
  }
}

/** Converts a material post to a row for the list of needs. Returns no row if its publisher no longer exists. */
function toMaterialNeed(post: (typeof materialPosts)[number]) {
  const materialPublisher = entities.find(({ id }) => id === post.jyztid)
  if (!materialPublisher) return []
  return {
    ...getFieldsWithOwnPosition(materialPublisher, { ...post, address: post.dz }),
    id: post.id,
    suppliesId: post.id,
    productionNeedsType: 'wz',
    supplyOrDemand: Number(post.supplyOrDemand),
    bt: post.bt,
    title: post.bt,
    url: materialPublisher.image,
    businessTypeId: materialPublisher.jyztlx,
    publishTime: post.createTime.slice(0, 16),
    byDate: post.xqsjz,
    wzlx: post.wzlx,
    needNum: Number(post.xqsl),
    unit: post.sldw,
    description: post.sm,
  }
}

const hasMaterialPosts = ({ businessId }: { businessId: string }) =>
  materialPosts.some(({ jyztid }) => jyztid === businessId)

/** Returns all material posts, and the sample `demands` of entities without such posts. */
const listMaterials = () => [
  ...materialPosts.flatMap(toMaterialNeed),
  ...demands.filter((demand) => entityExists(demand) && !hasMaterialPosts(demand)).map(withSeller),
]

const sellerOf = ({ businessId }: { businessId: string }) =>
  entities.find(({ id }) => id === businessId)!

/** Adds the seller's current data: name and address may have changed since the post. */
const withSeller = <Row extends { businessId: string }>(row: Row) => ({
  ...row,
  ...getFieldsWithEntityPosition(sellerOf(row)),
})

/** Converts a labour post to a row for the list of needs. Returns no row if its publisher no longer exists. */
function toLabourNeed(post: LabourPost) {
  const labourPublisher = entities.find(({ id }) => id === post.jyztid)
  if (!labourPublisher) return []
  return {
    ...getFieldsWithEntityPosition(labourPublisher),
    id: post.id,
    laborId: post.id,
    productionNeedsType: 'lw',
    supplyOrDemand: Number(post.supplyOrDemand),
    bt: post.bt,
    title: post.bt,
    url: labourPublisher.image,
    businessTypeId: labourPublisher.jyztlx,
    publishTime: post.createTime.slice(0, 16),
    byDate: post.xqsjz,
    workAddress: post.gzdd,
    needWorkTypeVo: post.xqgzText,
    needPersonNum: Number(post.xqrs),
    positionRequest: post.yq,
    reward: post.jg,
    jszq: post.jszq,
  }
}

const listNeeds = () =>
  [...listMaterials(), ...labourPosts.flatMap(toLabourNeed)].sort((a, b) =>
    b.publishTime.localeCompare(a.publishTime),
  )
type Need = ReturnType<typeof listNeeds>[number]

/** Serves the public directory and pages of business entities, and their posts. */
export function addEntityPageRoutes(platform: Platform) {
  addResourceRoutes<SampleEntity>(platform, {
    rows: entities,
    list: {
      path: '/portal/api/mh/tJyglJyzt/getListByXz',
      textFilters: ['jyztmc'],
      // In this call, `id` is the entity's type.
      customFilters: { ...entityFilters, id: ({ jyztlx }, type) => jyztlx === type },
      sort: (a, b, { px }) => (px === 'orderLx' ? b.viewNum - a.viewNum : 0),
    },
  })
  platform.get('/portal/api/mh/tJyglJyzt/businessInfo', (request) => {
    const { businessId } = readParams(request)
    const entity = entities.find(({ id }) => id === businessId)
    if (!entity) throw new RequestError('经营主体不存在')
    entity.viewNum++
    return ok(createPublicPage(entity))
  })

  const needListing: Listing<Need> = {
    textFilters: ['bt'],
    exactFilters: ['productionNeedsType', 'supplyOrDemand', 'businessId'],
    customFilters: entityFilters,
  }
  platform.get('/portal/api/mh/tJyglJyzt/productionNeeds', (request) =>
    ok(createListData(listNeeds(), needListing, readParams(request), undefined, (need) => need)),
  )
  platform.get('/portal/api/mh/tJyglJyzt/getProduceNeedDetail', (request) => {
    const need = listNeeds().find(({ id }) => id === readParams(request).id)
    if (!need) throw new RequestError('记录不存在或已被删除')
    return ok(need)
  })
}
