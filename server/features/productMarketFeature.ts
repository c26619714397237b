import { createListData, type Listing } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { findCollectedRows } from '../data/collects'
import { type DictEntry, getDictionary } from '../data/dictionaries'
import { entities, entityFilters } from '../data/entities'
import { toHomepagePosition } from '../data/entityHomepages'
import { getEntityFields } from '../data/goodsSamples'
import { getOffers, isOfClass, type Offer } from '../data/market'
import { isWithinRegion } from '../data/regionsSamples'
import { seededRandom } from '../data/seededRandom'

const sellerOf = ({ businessId }: Offer) => entities.find(({ id }) => id === businessId)!

/** Adds the seller's current data: the name may have changed since the offer. */
const withSeller = (product: Offer) => ({
  ...product,
  ...getEntityFields(sellerOf(product)),
  // A product may have a contact of its own.
  contact: product.contact,
})

/** Returns a product for its detail page. Some sample products have an address but no coordinates. */
function toProductOutput(product: Offer) {
  const hasPosition = seededRandom('position', product.id) < 0.8
  const { jd, wd } = hasPosition ? toHomepagePosition(product) : { jd: '', wd: '' }
  return { ...withSeller(product), jd, wd }
}

const marketListing: Listing<Offer> = {
  exactFilters: ['businessId'],
  customFilters: {
    ...entityFilters,
    name: ({ productName }, text) => productName.includes(text),
    productCate: isOfClass,
    secondClassifyCode: isOfClass,
    code: ({ regionCode }, region) => isWithinRegion(regionCode, region),
    startPrice: ({ price }, minPrice) => price >= Number(minPrice),
    endPrice: ({ price }, maxPrice) => price <= Number(maxPrice),
  },
  sort(a, b, { sortBy }) {
    if (sortBy === 'sales') return b.salesNum - a.salesNum
    return sortBy === 'output' ? b.surplusNum - a.surplusNum : 0
  },
  replyFormat: 'recordCount',
}

/** Converts a product to the field names that the lists of matches and favourites use. */
const toEntityProduct = (product: Offer) => ({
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

/** Returns up to nine product subclasses, those with the largest quantities for sale, largest first. */
function listTopClasses() {
  const products = getOffers()
  const findByClass = ({ dictCode }: DictEntry) =>
    products.filter((product) => isOfClass(product, dictCode))
  return getDictionary('农产品分类')
    .flatMap((mainClass) => mainClass.children.map((subclass) => ({ mainClass, subclass })))
    .map(({ mainClass, subclass }) => ({
      firstClassify: mainClass.label,
      firstClassifyCode: mainClass.dictCode,
      secondClassify: subclass.label,
      secondClassifyCode: subclass.dictCode,
      iconUrl: findByClass(subclass).find(({ type }) => type === 'photo')?.photo ?? '',
      surplusNum: findByClass(subclass).reduce((sum, { surplusNum }) => sum + surplusNum, 0),
    }))
    .filter(({ surplusNum }) => surplusNum)
    .sort((a, b) => b.surplusNum - a.surplusNum)
    .slice(0, 9)
}

/** Serves the product market for buyers. */
export const addProductMarketRoutes: Feature = (platform) => {
  platform.get('/portal/api/mh/tJyztCp/selectGoodProduct', (request) =>
    ok(createListData(getOffers(), marketListing, readParams(request), undefined, withSeller)),
  )
  platform.get('/portal/api/mh/tJyglJyzt/productDetail', (request) => {
    const { productId } = readParams(request)
    const product = getOffers().find(({ id }) => id === productId)
    if (!product) throw new RequestError('记录不存在或已被删除')
    return ok(toProductOutput(product))
  })

  platform.get('/portal/api/app/portals/tJyztCp/getProductClassifyApp', () => ok(listTopClasses()))
  platform.get('/portal/api/app/portals/tJyztCp/getMatchProduct', (request) => {
    const listing: Listing<Offer> = { customFilters: { type: isOfClass }, replyFormat: 'records' }
    return ok(createListData(getOffers(), listing, readParams(request), undefined, toEntityProduct))
  })
  platform.get('/portal/api/app/portals/tJyztCp/getCollectProduct', (request) => {
    const person = requireUser(request)
    const collectedProducts = findCollectedRows(person.userId, 'product', getOffers())
    return ok(
      createListData(
        collectedProducts,
        { replyFormat: 'records' },
        readParams(request),
        person,
        toEntityProduct,
      ),
    )
  })
}
