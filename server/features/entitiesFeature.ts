import { answerList, type Listing } from '../core/listing'
import { type Platform, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { aroundDevice, entities, isThere, type SampleEntity } from '../data/entities'
import { materialPosts } from '../data/entityAssets'
import { additionsTo, isVideo, positionOnHomepage } from '../data/entityHomepages'
import { demands, offeredBy, postedBy } from '../data/goodsSamples'
import { type LabourPost, labourPosts } from '../data/labourPostsSamples'
import { forSale } from '../data/market'
import { dayFounded, registrations } from '../data/registrations'

/** An entity's public page, with its products and its posts. */
function publicPage(entity: SampleEntity) {
  const { id, jyztmc, image, jyztlx, addr, representative, contact } = entity
  const { wechatAccount, shortIntroduce, listPicture } = additionsTo(entity)
  const own = ({ businessId }: { businessId: string }) => businessId === id
  const paper = registrations.find((known) => known.id === id)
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
    zczb: Number(paper?.zczb) || '',
    businessCreateTime: dayFounded(paper?.createdate ?? ''),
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
    suppliesList: materials()
      .filter(own)
      .map(({ suppliesId, supplyOrDemand, bt, publishTime }) => ({
        suppliesId,
        supplyOrDemand,
        suppliesTitle: bt,
        suppliesCreateTime: publishTime,
      })),
  }
}

/** Converts a material post to a row of `productionNeeds`. */
function materialNeed(post: (typeof materialPosts)[number]) {
  const asker = entities.find(({ id }) => id === post.jyztid)
  if (!asker) return []
  return {
    ...postedBy(asker, { ...post, address: post.dz }),
    id: post.id,
    suppliesId: post.id,
    productionNeedsType: 'wz',
    supplyOrDemand: Number(post.supplyOrDemand),
    bt: post.bt,
    title: post.bt,
    url: asker.image,
    businessTypeId: asker.jyztlx,
    publishTime: post.createTime.slice(0, 16),
    byDate: post.xqsjz,
    wzlx: post.wzlx,
    needNum: Number(post.xqsl),
    unit: post.sldw,
    description: post.sm,
  }
}

const keepsRegister = ({ businessId }: { businessId: string }) =>
  materialPosts.some(({ jyztid }) => jyztid === businessId)

/** Material posts; for entities without any, sample demands. */
const materials = () => [
  ...materialPosts.flatMap(materialNeed),
  ...demands.filter((demand) => isThere(demand) && !keepsRegister(demand)).map(withSeller),
]

const sellerOf = ({ businessId }: { businessId: string }) =>
  entities.find(({ id }) => id === businessId)!

/** Adds the seller's current data: name and address may have changed since the post. */
const withSeller = <Row extends { businessId: string }>(row: Row) => ({
  ...row,
  ...offeredBy(sellerOf(row)),
})

/** Converts a labour post to a row of `productionNeeds`. */
function labourNeed(post: LabourPost) {
  const asker = entities.find(({ id }) => id === post.jyztid)
  if (!asker) return []
  return {
    ...offeredBy(asker),
    id: post.id,
    laborId: post.id,
    productionNeedsType: 'lw',
    supplyOrDemand: Number(post.supplyOrDemand),
    bt: post.bt,
    title: post.bt,
    url: asker.image,
    businessTypeId: asker.jyztlx,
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

const needs = () =>
  [...materials(), ...labourPosts.flatMap(labourNeed)].sort((a, b) =>
    b.publishTime.localeCompare(a.publishTime),
  )
type Need = ReturnType<typeof needs>[number]

/** Serves the public directory and pages of business entities, and their posts. */
export function entityPages(platform: Platform) {
  resource<SampleEntity>(platform, {
    rows: entities,
    list: {
      path: '/portal/api/mh/tJyglJyzt/getListByXz',
      contains: ['jyztmc'],
      // In this call, `id` is the entity's type.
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

  const list: Listing<Need> = {
    contains: ['bt'],
    equals: ['productionNeedsType', 'supplyOrDemand', 'businessId'],
    where: aroundDevice,
  }
  platform.get('/portal/api/mh/tJyglJyzt/productionNeeds', (request) =>
    ok(answerList(needs(), list, textsOf(request), undefined, (need) => need)),
  )
  platform.get('/portal/api/mh/tJyglJyzt/getProduceNeedDetail', (request) => {
    const need = needs().find(({ id }) => id === textsOf(request).id)
    if (!need) throw new Refusal('记录不存在或已被删除')
    return ok(need)
  })
}
