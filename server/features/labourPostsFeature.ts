/*
 * Runs the labour market on two shared arrays, `labourPosts` and `workApplications`. Incoming
 * posts are checked and normalised by `toStoredPost`. Outgoing ones pass through `withPublisher`,
 * then gain search data in lists or contact data on the detail page. Rights depend on whether a
 * person may edit the post's entity, not on who wrote the post. Applications point to their post
 * by `lwxqId` and carry a copy of its entity id, which decides who may read them.
 */
import { gcj02ToWgs84 } from '../../src/utils/coordinates'
import { getKilometresBetween } from '../../src/utils/distance'
import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type RequestParams } from '../core/listing'
import type { Person } from '../core/people'
import { type Feature, findUser, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { findCollectedRows } from '../data/collects'
import { entities } from '../data/entities'
import { type LabourPost, labourPosts } from '../data/labourPostsSamples'
import { isWithinRegion, regionCodeOf } from '../data/regionsSamples'
import { type WorkApplication, workApplications } from '../data/workApplications'

/**
 * The accepted values of `jszq`, which is required unless the price is '面议'.
 */
const payPeriods = ['按日支付', '按周支付', '按月支付', '按年支付']

/** Distance in km from the user (WGS-84) to the workplace (stored as GCJ-02). */
function getDistanceKm({ jd, wd }: LabourPost, userPosition: RequestParams) {
  // Undefined means the distance is unknown. Lists then show an empty text, and the distance
  // filter treats the post as infinitely far away.
  if (!userPosition.jd || !userPosition.wd || !jd || !wd) return undefined
  // Both points must use the same coordinate system. Within China, GCJ-02 is shifted from WGS-84
  // by up to several hundred metres, which would distort short distances.
  return getKilometresBetween(
    [Number(userPosition.jd), Number(userPosition.wd)],
    gcj02ToWgs84(jd, wd),
  )
}

/**
 * Gives undefined if no entity has this id, so callers need fallbacks.
 */
const publisherOf = ({ jyztid }: LabourPost) => entities.find(({ id }) => id === jyztid)

/** Adds the type of work and the entity's current name, which may differ from the one stored in the post. */
const withPublisher = (post: LabourPost) => ({
  ...post,
  workType: post.xqgzText,
  businessName: publisherOf(post)?.jyztmc ?? post.jyztmc,
})

/**
 * Takes the search position first and returns the converter for single posts, because the listing
 * passes just the post and the person. A distance of 3.26 km becomes '3.3'. The number of
 * applications is added just for people who may edit the post's entity; for guests the spread adds
 * nothing.
 */
const createOutputConverter =
  (searchPosition: RequestParams) => (post: LabourPost, person?: Person) => ({
    ...withPublisher(post),
    distance: getDistanceKm(post, searchPosition)?.toFixed(1) ?? '',
    ...(person &&
      canEditEntity(person, post.jyztid) && {
        peopleNum: workApplications.filter(({ lwxqId }) => lwxqId === post.id).length,
      }),
  })

/**
 * A user and a post together identify an application. `convertInput` relies on this to refuse a
 * second one.
 */
const hasApplied = ({ userId }: Person, post: LabourPost) =>
  workApplications.some(
    (application) => application.lwxqId === post.id && application.userId === userId,
  )

/** Returns the data of a post's detail page. `isApply` is missing if the post seeks work, or the user may edit it. */
function toDetailOutput(post: LabourPost, person?: Person) {
  // A post whose entity is not found still gets both fields, as empty texts.
  const { image: headImg = '', contact: phone = '' } = publisherOf(post) ?? {}
  const canApply = post.supplyOrDemand === '0' && !(person && canEditEntity(person, post.jyztid))
  // Guests get 0, since there is no user whose applications could be looked up.
  const isApply = person && hasApplied(person, post) ? 1 : 0
  return { ...withPublisher(post), headImg, phone, ...(canApply && { isApply }) }
}

/**
 * Checks a submitted post and brings it into its stored form. Throws with code 206 if the title or
 * a needed pay period is missing.
 */
function toStoredPost(input: Partial<LabourPost>) {
  const { bt, jg, jszq, supplyOrDemand } = input
  if (!bt) throw new RequestError('标题必须填写', 206)
  // A missing period is looked up as an empty text, which is not in the list, so it is refused
  // like an unknown one.
  if (jg !== '面议' && !payPeriods.includes(jszq ?? ''))
    throw new RequestError('工资结算周期必须填写', 206)
  // Forms may send a number or a text: 1 and '1' both become '1' with the label '找工作'. Other
  // values, including a missing one, become '0' with '找工人'.
  const side = String(supplyOrDemand) === '1' ? '1' : '0'
  return { ...input, supplyOrDemand: side, laborType: side === '1' ? '找工作' : '找工人' }
}

/** Serves posts that seek workers or work, to their owners and to the market. */
export const addLabourMarketRoutes: Feature = (platform) => {
  addResourceRoutes<LabourPost>(platform, {
    rows: labourPosts,
    owner: { entity: 'jyztid' },
    canEdit: (person, { jyztid }) => canEditEntity(person, jyztid),
    createdAtField: 'createTime',
    // The market list sorts by `topping` in descending order, so 0 places a post behind those with
    // a higher value.
    serverFields: () => ({ topping: 0 }),
    convertInput: toStoredPost,
    // The loop runs over the copy made by `filter`, so removing entries from the original does not
    // skip any. `splice` changes the shared array in place, which the other routes here keep
    // reading.
    onRemoved({ id }) {
      for (const application of workApplications.filter(({ lwxqId }) => lwxqId === id))
        workApplications.splice(workApplications.indexOf(application), 1)
    },
    list: {
      path: '/portal/api/tJyztLwxq/list',
      visibleTo: 'members',
      textFilters: ['bt'],
      // Lists the posts of the one entity named in the request. Naming an entity the user may not
      // edit gives an empty list.
      isListed: ({ jyztid }, person, params) =>
        jyztid === params.jyztid && !!person && canEditEntity(person, jyztid),
    },
    detail: { path: '/portal/api/app/tJyztLwxq/:id', convertOutput: toDetailOutput },
    add: '/portal/api/tJyztLwxq',
    update: '/portal/api/tJyztLwxq',
    remove: ['/portal/api/tJyztLwxq', '/portal/api/app/tJyztLwxq/:id'],
  })

  // Open to guests, as the user is looked up but not required. Fastify matches static paths before
  // `:id`, so `getPageList` is not taken for the id of a post.
  platform.get('/portal/api/app/tJyztLwxq/getPageList', (request) => {
    const requestParams = readParams(request)
    const listing = {
      exactFilters: ['supplyOrDemand', 'jszq', 'xqgz', 'jyztid'] satisfies (keyof LabourPost)[],
      textFilters: ['bt'] satisfies (keyof LabourPost)[],
      customFilters: {
        // Without a user position the filter lets posts through whatever their distance. With one,
        // a post without coordinates is dropped, since Infinity exceeds the limit.
        distance: (post: LabourPost, maxKm: string, params: RequestParams) =>
          !params.jd || !params.wd || (getDistanceKm(post, params) ?? Infinity) <= Number(maxKm),
        // The workplace is first turned into a region code, so that it can be compared with the
        // requested region.
        code: (post: LabourPost, code: string) => isWithinRegion(regionCodeOf(post.gzdd), code),
      },
      sort: (a: LabourPost, b: LabourPost) => b.topping - a.topping,
      replyFormat: 'records' as const,
    }
    return ok(
      createListData(
        labourPosts,
        listing,
        requestParams,
        findUser(request),
        createOutputConverter(requestParams),
      ),
    )
  })

  // Needs a login, because collected posts belong to a user. The rows have the same form as search
  // results, with an empty distance if the request has no position.
  platform.get('/portal/api/app/tJyztLwxq/getCollectLabor', (request) => {
    const collectionParams = readParams(request)
    const person = requireUser(request)
    const collectedPosts = findCollectedRows(
      person.userId,
      collectionParams.serviceType ?? '',
      labourPosts,
    )
    return ok(
      createListData(
        collectedPosts,
        { replyFormat: 'records' },
        collectionParams,
        person,
        createOutputConverter(collectionParams),
      ),
    )
  })

  addWorkApplicationRoutes(platform)
}

/** Serves job applications. Only the post's owner and administrators may read them. */
const addWorkApplicationRoutes: Feature = (platform) => {
  // Applications spell the entity field `jyztId`, posts `jyztid`. Mixing them up would compare
  // with undefined.
  const canReadApplication = (person: Person | undefined, { jyztId }: WorkApplication) =>
    !!person && canEditEntity(person, jyztId)

  addResourceRoutes<WorkApplication>(platform, {
    rows: workApplications,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    // 0 means unread. Opening the application sets it to 1.
    serverFields: () => ({ isCheck: 0 }),
    convertInput(input, person) {
      const post = labourPosts.find(({ id }) => id === input.lwxqId)
      // A missing post gives undefined here, so this one check refuses both unknown posts and
      // posts that seek work. After it, `post` is known to exist.
      if (post?.supplyOrDemand !== '0') throw new RequestError('招工信息不存在或已被删除')
      if (canEditEntity(person, post.jyztid)) throw new RequestError('不能申请自己发布的工作')
      if (hasApplied(person, post)) throw new RequestError('您已申请过该工作')
      if (!input.name || !input.phone || !input.introduce)
        throw new RequestError('申请信息不完整', 206)
      // The entity id comes from the post and overrides one sent in the form, because it decides
      // who may read the application.
      return { ...input, jyztId: post.jyztid }
    },
    add: '/portal/api/app/tJyztWorkApply',
    list: {
      path: '/portal/api/app/tJyztWorkApply/list',
      visibleTo: 'members',
      exactFilters: ['jyztId', 'lwxqId', 'isCheck'],
      isListed: (row, person) => canReadApplication(person, row),
    },
  })

  platform.get('/portal/api/app/tJyztWorkApply/unReadRecord', (request) => {
    const person = requireUser(request)
    // Falls back to the user's first entity if the request names none.
    const { jyztId = person.entities[0]?.id } = readParams(request)
    // The right to read is checked for each row, so asking about another person's entity gives 0.
    const unreadApplications = workApplications.filter(
      (row) => row.jyztId === jyztId && !row.isCheck && canReadApplication(person, row),
    )
    return ok(unreadApplications.length)
  })

  // Opening an application marks it as read.
  platform.get<{ Params: { id: string } }>('/portal/api/app/tJyztWorkApply/:id', (request) => {
    const person = requireUser(request)
    const row = workApplications.find(({ id }) => id === request.params.id)
    // Missing and unreadable applications give the same message, so the reply doesn't tell whether
    // the id exists.
    if (!row || !canReadApplication(person, row)) throw new RequestError('申请不存在或已被删除')
    // Changes the stored row itself, which lowers the unread count. This must stay after the check
    // above, or a refused request would mark the application as read.
    row.isCheck = 1
    return ok(row)
  })
}
