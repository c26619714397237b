import { gcj02ToWgs84 } from '../../src/utils/coordinates'
import { kilometresBetween } from '../../src/utils/distance'
import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { answerList, type RequestParams } from '../core/listing'
import type { Person } from '../core/people'
import { type Feature, findUser, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { findCollectedRows } from '../data/collects'
import { entities } from '../data/entities'
import { type LabourPost, labourPosts } from '../data/labourPostsSamples'
import { isWithinRegion, regionCodeOf } from '../data/regionsSamples'
import { type WorkApplication, workApplications } from '../data/workApplications'

const payPeriods = ['按日支付', '按周支付', '按月支付', '按年支付']

/** Distance in km from the user (WGS-84) to the workplace (stored as GCJ-02). */
function getDistanceKm({ jd, wd }: LabourPost, userPosition: RequestParams) {
  if (!userPosition.jd || !userPosition.wd || !jd || !wd) return undefined
  return kilometresBetween([Number(userPosition.jd), Number(userPosition.wd)], gcj02ToWgs84(jd, wd))
}

const publisher = ({ jyztid }: LabourPost) => entities.find(({ id }) => id === jyztid)

/** Adds what every reply contains besides the post itself. The entity's name may have changed since the post. */
const withPublisher = (post: LabourPost) => ({
  ...post,
  workType: post.xqgzText,
  businessName: publisher(post)?.jyztmc ?? post.jyztmc,
})

const createRowView = (searchPosition: RequestParams) => (post: LabourPost, person?: Person) => ({
  ...withPublisher(post),
  distance: getDistanceKm(post, searchPosition)?.toFixed(1) ?? '',
  ...(person &&
    canEditEntity(person, post.jyztid) && {
      peopleNum: workApplications.filter(({ lwxqId }) => lwxqId === post.id).length,
    }),
})

const hasApplied = ({ userId }: Person, post: LabourPost) =>
  workApplications.some((one) => one.lwxqId === post.id && one.userId === userId)

/** Returns the post's page, with `isApply` only if the user may apply. */
function showPost(post: LabourPost, person?: Person) {
  const { image: headImg = '', contact: phone = '' } = publisher(post) ?? {}
  const canApply = post.supplyOrDemand === '0' && !(person && canEditEntity(person, post.jyztid))
  const isApply = person && hasApplied(person, post) ? 1 : 0
  return { ...withPublisher(post), headImg, phone, ...(canApply && { isApply }) }
}

function preparePost(sent: Partial<LabourPost>, person: Person) {
  const { jyztid, bt, jg, jszq, supplyOrDemand } = sent
  if (jyztid && !canEditEntity(person, jyztid))
    throw new RequestError('您没有权限修改该经营主体的信息')
  if (!bt) throw new RequestError('标题必须填写', 206)
  if (jg !== '面议' && !payPeriods.includes(jszq ?? ''))
    throw new RequestError('工资结算周期必须填写', 206)
  const side = String(supplyOrDemand) === '1' ? '1' : '0'
  return { ...sent, supplyOrDemand: side, laborType: side === '1' ? '找工作' : '找工人' }
}

/** Serves posts that seek workers or work, to their owners and to the market. */
export const labourMarket: Feature = (platform) => {
  addResourceRoutes<LabourPost>(platform, {
    rows: labourPosts,
    owner: { entity: 'jyztid' },
    canEdit: (person, { jyztid }) => canEditEntity(person, jyztid),
    createdAtField: 'createTime',
    serverFields: () => ({ topping: 0 }),
    convertInput: preparePost,
    onRemoved({ id }) {
      for (const application of workApplications.filter(({ lwxqId }) => lwxqId === id))
        workApplications.splice(workApplications.indexOf(application), 1)
    },
    list: {
      path: '/portal/api/tJyztLwxq/list',
      visibleTo: 'members',
      textFilters: ['bt'],
      isListed: ({ jyztid }, asker, asked) =>
        jyztid === asked.jyztid && !!asker && canEditEntity(asker, jyztid),
    },
    detail: { path: '/portal/api/app/tJyztLwxq/:id', show: showPost },
    add: '/portal/api/tJyztLwxq',
    update: '/portal/api/tJyztLwxq',
    remove: ['/portal/api/tJyztLwxq', '/portal/api/app/tJyztLwxq/:id'],
  })

  platform.get('/portal/api/app/tJyztLwxq/getPageList', (request) => {
    const requestParams = readParams(request)
    const list = {
      exactFilters: ['supplyOrDemand', 'jszq', 'xqgz', 'jyztid'] satisfies (keyof LabourPost)[],
      textFilters: ['bt'] satisfies (keyof LabourPost)[],
      customFilters: {
        distance: (post: LabourPost, reach: string, given: RequestParams) =>
          !given.jd || !given.wd || (getDistanceKm(post, given) ?? Infinity) <= Number(reach),
        code: (post: LabourPost, code: string) => isWithinRegion(regionCodeOf(post.gzdd), code),
      },
      sort: (a: LabourPost, b: LabourPost) => b.topping - a.topping,
      replyFormat: 'records' as const,
    }
    return ok(
      answerList(labourPosts, list, requestParams, findUser(request), createRowView(requestParams)),
    )
  })

  platform.get('/portal/api/app/tJyztLwxq/getCollectLabor', (request) => {
    const collectionParams = readParams(request)
    const person = requireUser(request)
    const collectedPosts = findCollectedRows(
      person.userId,
      collectionParams.serviceType ?? '',
      labourPosts,
    )
    return ok(
      answerList(
        collectedPosts,
        { replyFormat: 'records' },
        collectionParams,
        person,
        createRowView(collectionParams),
      ),
    )
  })

  serveApplications(platform)
}

/** Serves job applications. Only the post's owner may read their names and phone numbers. */
const serveApplications: Feature = (platform) => {
  const mayRead = (person: Person | undefined, { jyztId }: WorkApplication) =>
    !!person && canEditEntity(person, jyztId)

  addResourceRoutes<WorkApplication>(platform, {
    rows: workApplications,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    serverFields: () => ({ isCheck: 0 }),
    convertInput(sent, person) {
      const post = labourPosts.find(({ id }) => id === sent.lwxqId)
      if (post?.supplyOrDemand !== '0') throw new RequestError('招工信息不存在或已被删除')
      if (canEditEntity(person, post.jyztid)) throw new RequestError('不能申请自己发布的工作')
      if (hasApplied(person, post)) throw new RequestError('您已申请过该工作')
      if (!sent.name || !sent.phone || !sent.introduce)
        throw new RequestError('申请信息不完整', 206)
      return { ...sent, jyztId: post.jyztid }
    },
    add: '/portal/api/app/tJyztWorkApply',
    list: {
      path: '/portal/api/app/tJyztWorkApply/list',
      visibleTo: 'members',
      exactFilters: ['jyztId', 'lwxqId', 'isCheck'],
      isListed: (row, asker) => mayRead(asker, row),
    },
  })

  platform.get('/portal/api/app/tJyztWorkApply/unReadRecord', (request) => {
    const person = requireUser(request)
    const { jyztId = person.entities[0]?.id } = readParams(request)
    const unread = workApplications.filter(
      (row) => row.jyztId === jyztId && !row.isCheck && mayRead(person, row),
    )
    return ok(unread.length)
  })

  // Opening an application marks it as read.
  platform.get<{ Params: { id: string } }>('/portal/api/app/tJyztWorkApply/:id', (request) => {
    const person = requireUser(request)
    const row = workApplications.find(({ id }) => id === request.params.id)
    if (!row || !mayRead(person, row)) throw new RequestError('申请不存在或已被删除')
    row.isCheck = 1
    return ok(row)
  })
}
