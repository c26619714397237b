import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type Listing } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { type JobSeeker, jobSeekers } from '../data/jobSeekers'
import { findProductClass, getOffers, isOfClass, type Offer } from '../data/market'
import { getRegionPath, isWithinRegion } from '../data/regionsSamples'

interface Project {
  id: string
  userId: string
  username: string
  project_name: string
  xzqh: string
  createTime: string
}

const projects: Project[] = []

/** Labels of sales methods that differ from the market's, keyed by the market's label. */
const salesMethodLabels: Partial<Record<string, string>> = {
  现场采摘: '入园采摘',
  网上销售: '网上订购',
  订单销售: '送货上门',
}
const getSalesMethodLabel = ({ sellMethod }: Offer) => salesMethodLabels[sellMethod] ?? sellMethod

const toProductOutput = (product: Offer) => ({
  id: product.id,
  mc: product.productName,
  cpfl: findProductClass(product.productCate)?.label ?? '',
  cpjg: product.price,
  cldw: product.unit,
  xsfs: getSalesMethodLabel(product),
  jyztmc: product.businessName,
})

const productListing: Listing<Offer> = {
  customFilters: {
    mc: ({ productName }, text) => productName.includes(text),
    type: isOfClass,
    code: ({ regionCode }, region) => isWithinRegion(regionCode, region),
    xsfs: (product, label) => getSalesMethodLabel(product) === label,
  },
}

/** Returns the fields of a job seeker that the lists show. */
const toJobSeekerOutput = ({ id, name, expectedJobNature, expectedJobIndustry }: JobSeeker) => ({
  id,
  name,
  expectedJobNature,
  expectedJobIndustry,
})

const jobSeekerListing: Listing<JobSeeker> = {
  exactFilters: ['expectedJobNature', 'sex'],
  customFilters: {
    intendedWorkplace: ({ intendedWorkplace }, region) => isWithinRegion(intendedWorkplace, region),
    expectedJobIndustry: (jobSeeker, industry) =>
      jobSeeker.expectedJobIndustry.split(',').includes(industry),
  },
}

/** Returns the code of a region's county, if it has one: recommendations come from the whole county. */
const countyOf = (region: string) =>
  (getRegionPath(region)[2] ?? getRegionPath(region).at(-1))?.code

/** Stores the projects of people who return to their village, and recommends products and job seekers for them. */
export const addReturnHomeRoutes: Feature = (platform) => {
  const path = '/portal/api/villageVillagerProject'
  addResourceRoutes(platform, {
    rows: projects,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput(input) {
      if (!input.username || !input.project_name || !input.xzqh)
        throw new RequestError('请填写完整的项目信息')
      return input
    },
    add: path,
    update: path,
  })

  platform.get('/portal/api/admin/mh/tJyztCp/cpList', (request) =>
    ok(
      createListData(getOffers(), productListing, readParams(request), undefined, toProductOutput),
    ),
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
    return ok([...distinctProducts].slice(0, 10).map(toProductOutput))
  })

  platform.get('/portal/api/villageFamliy/getPageListLike', (request) =>
    ok(
      createListData(
        jobSeekers,
        jobSeekerListing,
        readParams(request),
        requireUser(request),
        toJobSeekerOutput,
      ),
    ),
  )
  platform.post('/portal/api/villageFamliy/getRecommendedHuman', (request) => {
    const person = requireUser(request)
    const { intendedWorkplace = '', expectedJobIndustry = '', ...listParams } = readParams(request)
    const [industry] = expectedJobIndustry.split(',')
    const searchFilters = {
      ...listParams,
      intendedWorkplace: countyOf(intendedWorkplace),
      expectedJobIndustry: industry,
    }
    // Exact matches of the industry come first.
    const sort = (a: JobSeeker, b: JobSeeker) =>
      Number(b.expectedJobIndustry === expectedJobIndustry) -
      Number(a.expectedJobIndustry === expectedJobIndustry)
    return ok(
      createListData(
        jobSeekers,
        { ...jobSeekerListing, sort },
        searchFilters,
        person,
        toJobSeekerOutput,
      ),
    )
  })
}
