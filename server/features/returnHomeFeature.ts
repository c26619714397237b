import { addResourceRoutes } from '../core/addResourceRoutes'
import { answerList, type Listing } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { type Helper, helpers } from '../data/helpers'
import { findProductClass, getOffers, isOfClass, type Offer } from '../data/market'
import { isWithinRegion, regionPath } from '../data/regionsSamples'

interface Project {
  id: string
  userId: string
  username: string
  project_name: string
  xzqh: string
  createTime: string
}

const projects: Project[] = []

/** This list's labels for three of the market's sales methods. */
const waysOfSelling: Partial<Record<string, string>> = {
  现场采摘: '入园采摘',
  网上销售: '网上订购',
  订单销售: '送货上门',
}
const wayOf = ({ sellMethod }: Offer) => waysOfSelling[sellMethod] ?? sellMethod

const asProduct = (product: Offer) => ({
  id: product.id,
  mc: product.productName,
  cpfl: findProductClass(product.productCate)?.label ?? '',
  cpjg: product.price,
  cldw: product.unit,
  xsfs: wayOf(product),
  jyztmc: product.businessName,
})

const productListing: Listing<Offer> = {
  customFilters: {
    mc: ({ productName }, text) => productName.includes(text),
    type: isOfClass,
    code: ({ regionCode }, region) => isWithinRegion(regionCode, region),
    xsfs: (product, way) => wayOf(product) === way,
  },
}

/** A helper in a list, without personal data. */
const asHelper = ({ id, name, expectedJobNature, expectedJobIndustry }: Helper) => ({
  id,
  name,
  expectedJobNature,
  expectedJobIndustry,
})

const helperListing: Listing<Helper> = {
  exactFilters: ['expectedJobNature', 'sex'],
  customFilters: {
    intendedWorkplace: ({ intendedWorkplace }, region) => isWithinRegion(intendedWorkplace, region),
    expectedJobIndustry: (helper, industry) =>
      helper.expectedJobIndustry.split(',').includes(industry),
  },
}

/** Returns a region's county: recommendations come from the whole county. */
const countyOf = (region: string) => (regionPath(region)[2] ?? regionPath(region).at(-1))?.code

/** Serves the projects of people who return to their village, with products and helpers for them. */
export const returnHome: Feature = (platform) => {
  const path = '/portal/api/villageVillagerProject'
  addResourceRoutes(platform, {
    rows: projects,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput(sent) {
      if (!sent.username || !sent.project_name || !sent.xzqh)
        throw new RequestError('请填写完整的项目信息')
      return sent
    },
    add: path,
    update: path,
  })

  platform.get('/portal/api/admin/mh/tJyztCp/cpList', (request) =>
    ok(answerList(getOffers(), productListing, readParams(request), undefined, asProduct)),
  )
  platform.get('/portal/api/admin/mh/tJyztCp/getRecommendedProduct', (request) => {
    const county = countyOf(readParams(request).regioCode ?? '')
    const localProducts = getOffers().filter(
      ({ regionCode }) => county && isWithinRegion(regionCode, county),
    )
    // One product per name: many entities sell the same.
    const distinctProducts = new Map(
      localProducts.map((product) => [product.productName, product]),
    ).values()
    return ok([...distinctProducts].slice(0, 10).map(asProduct))
  })

  platform.get('/portal/api/villageFamliy/getPageListLike', (request) =>
    ok(answerList(helpers, helperListing, readParams(request), requireUser(request), asHelper)),
  )
  platform.post('/portal/api/villageFamliy/getRecommendedHuman', (request) => {
    const asker = requireUser(request)
    const { intendedWorkplace = '', expectedJobIndustry = '', ...page } = readParams(request)
    const [industry] = expectedJobIndustry.split(',')
    const searchFilters = {
      ...page,
      intendedWorkplace: countyOf(intendedWorkplace),
      expectedJobIndustry: industry,
    }
    // Exact matches of the industry come first.
    const sort = (a: Helper, b: Helper) =>
      Number(b.expectedJobIndustry === expectedJobIndustry) -
      Number(a.expectedJobIndustry === expectedJobIndustry)
    return ok(answerList(helpers, { ...helperListing, sort }, searchFilters, asker, asHelper))
  })
}
