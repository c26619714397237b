import { addResourceRoutes, type Resource, stringifyObjects } from '../core/addResourceRoutes'
import type { Listing } from '../core/listing'
import { people, type Person } from '../core/people'
import type { Platform } from '../core/platform'
import { RequestError } from '../core/reply'
import { isWithinRegion } from '../data/regionsSamples'
import { type SampleResource, villageResources } from '../data/villageResourcesSamples'

const isPassed = ({ shzt }: SampleResource) => shzt === '1'

/** A village official may edit all resources in the village. */
const canEditResource = (person: Person, { xzqh }: SampleResource) =>
  person.role === 'villageOfficial' && isWithinRegion(xzqh, person.district)

const resourceListing: Listing<SampleResource> = {
  exactFilters: ['shzt', 'fbzt', 'jypz', 'twolx', 'zt', 'qszt'],
  customFilters: {
    xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
    search: ({ id, resourseName, fddbr }, text) =>
      [id, resourseName, fddbr].some((field) => field.includes(text)),
    businessId: ({ userId }, entity) =>
      people.some((one) => one.userId === userId && one.entities.some(({ id }) => id === entity)),
  },
}

/** Serves the register of resources to let or sell: holders add them, village pages and the market list them. */
export function addVillageResourceRoutes(platform: Platform) {
  const path = '/portal/api/tVillageResourse'
  const sharedOptions: Resource<SampleResource> = {
    rows: villageResources,
    canEdit: canEditResource,
    createdAtField: 'createTime',
    convertInput(input) {
      if (!input.resourseName || !input.xzqh) throw new RequestError('请填写资源名称和所在区域')
      // Each change needs a new review.
      return { ...stringifyObjects(input), shzt: input.id ? '3' : '0', fbzt: '0' }
    },
    review: {
      pending: {},
      approved: { shzt: '1', fbzt: '1' },
      rejected: { shzt: '2' },
      reasonField: 'verifyOpnion',
    },
  }
  addResourceRoutes(platform, {
    ...sharedOptions,
    owner: { user: 'userId' },
    list: [
      { ...resourceListing, path: `${path}/appPageList`, visibleTo: 'owner' },
      { ...resourceListing, path: `${path}/mhPageList`, isListed: isPassed },
      { ...resourceListing, path: `${path}/mhPageList2`, isListed: isPassed },
      { ...resourceListing, path: '/portal/api/portals/tVillageResource/list', isListed: isPassed },
    ],
    canRead: (person, row) => isPassed(row) || (!!person && canEditResource(person, row)),
    detail: `${path}/:id`,
    add: `${path}/app/inputResourse`,
    update: path,
    remove: `${path}/:id`,
  })
  // Only officials may add a village's own resources.
  addResourceRoutes(platform, {
    ...sharedOptions,
    serverFields: ({ userId }) => ({ userId }),
    add: `${path}/mh/inputResourse`,
  })
}
