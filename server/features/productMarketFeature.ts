import { answerList, type Listing } from '../core/listing'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { chance } from '../data/chance'
import { collectedBy } from '../data/collects'
import { type DictEntry, dictionary } from '../data/dictionaries'
import { aroundDevice, entities } from '../data/entities'
import { positionOnHomepage } from '../data/entityHomepages'
import { entityBehind } from '../data/goodsSamples'
import { forSale, isOfClass, type Offer } from '../data/market'
import { isWithinRegion } from '../data/regionsSamples'

const sellerOf = ({ businessId }: Offer) => entities.find(({ id }) => id === businessId)!

/** Adds the seller's current data: the name may have changed since the offer. */
const withSeller = (product: Offer) => ({ ...product, ...entityBehind(sellerOf(product)) })

/** Some samples have an address but no coordinates. */
function page(product: Offer) {
  const hasPosition = chance('position', product.id) < 0.8
  const { jd, wd } = hasPosition ? positionOnHomepage(product) : { jd: '', wd: '' }
  return { ...withSeller(product), jd, wd }
}

const hall: Listing<Offer> = {
  equals: ['businessId'],
  where: {
    ...aroundDevice,
    name: ({ productName }, text) => productName.includes(text),
    productCate: isOfClass,
    secondClassifyCode: isOfClass,
    code: ({ regionCode }, region) => isWithinRegion(regionCode, region),
    startPrice: ({ price }, least) => price >= Number(least),
    endPrice: ({ price }, most) => price <= Number(most),
  },
  sort(a, b, { sortBy }) {
    if (sortBy === 'sales') return b.salesNum - a.salesNum
    return sortBy === 'output' ? b.surplusNum - a.surplusNum : 0
  },
  reply: 'recordCount',
}

/** A product with the field names of the entity's product list, for matches and favourites. */
const asRegistered = (product: Offer) => ({
  id: product.id,
  mc: product.productName,
  type: product.type,
  image: product.photo,
  jyztmc: sellerOf(product).jyztmc,
  wz: product.location,
  cpjg: product.price,
  cldw: product.unit,
  surplusProduction: product.surplusNum,
  soldProduction: product.salesNum,
})

/** Returns the nine classes with most goods for sale, largest first. */
function classes() {
  const products = forSale()
  const ofClass = ({ dictCode }: DictEntry) =>
    products.filter((product) => isOfClass(product, dictCode))
  return dictionary('农产品分类')
    .flatMap((first) => first.children.map((second) => ({ first, second })))
    .map(({ first, second }) => ({
      firstClassify: first.label,
      firstClassifyCode: first.dictCode,
      secondClassify: second.label,
      secondClassifyCode: second.dictCode,
      iconUrl: ofClass(second).find(({ type }) => type === 'photo')?.photo ?? '',
      surplusNum: ofClass(second).reduce((sum, { surplusNum }) => sum + surplusNum, 0),
    }))
    .filter(({ surplusNum }) => surplusNum)
    .sort((a, b) => b.surplusNum - a.surplusNum)
    .slice(0, 9)
}

/** Serves the product market for buyers. */
export const productMarket: Feature = (platform) => {
  platform.get('/portal/api/mh/tJyztCp/selectGoodProduct', (request) =>
    ok(answerList(forSale(), hall, textsOf(request), undefined, withSeller)),
  )
  platform.get('/portal/api/mh/tJyglJyzt/productDetail', (request) => {
    const { productId } = textsOf(request)
    const product = forSale().find(({ id }) => id === productId)
    if (!product) throw new Refusal('记录不存在或已被删除')
    return ok(page(product))
  })

  platform.get('/portal/api/app/portals/tJyztCp/getProductClassifyApp', () => ok(classes()))
  platform.get('/portal/api/app/portals/tJyztCp/getMatchProduct', (request) => {
    const list: Listing<Offer> = { where: { type: isOfClass }, reply: 'records' }
    return ok(answerList(forSale(), list, textsOf(request), undefined, asRegistered))
  })
  platform.get('/portal/api/app/portals/tJyztCp/getCollectProduct', (request) => {
    const person = loggedIn(request)
    const found = collectedBy(person.userId, 'product', forSale())
    return ok(answerList(found, { reply: 'records' }, textsOf(request), person, asRegistered))
  })
}
