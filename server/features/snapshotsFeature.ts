import type { FastifyRequest } from 'fastify'
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { videoPosterUrl, wantsVideoPoster } from '../core/storedFiles'
import { isWithinRegion } from '../data/regionsSamples'
import {
  collections,
  comments,
  compareSnapshots,
  isApproved,
  isOfKind,
  pinOf,
  type SampleComment,
  type SampleSnapshot,
  snapshots,
} from '../data/snapshots'
import { spotFilters } from '../data/spots'

const inRegion = (row: SampleSnapshot, region: string) => isWithinRegion(row.regionCode, region)

/** Adds the field names that the map reads. */
const prepareSnapshot = (sent: Partial<SampleSnapshot>): Partial<SampleSnapshot> => ({
  ...stringifyObjects(sent),
  sight: sent.name,
  iconName: pinOf(sent.clapLowLevel ?? ''),
  regionCode: String(sent.dictCode ?? ''),
})

const review = {
  waiting: { shzt: '待审核' },
  passed: { shzt: '审核通过' },
  refused: { shzt: '审核不通过' },
}

function countComments({ clapId }: SampleComment) {
  const snapshot = snapshots.find(({ id }) => id === clapId)
  if (!snapshot) return
  snapshot.commentNum = comments.filter((row) => row.clapId === clapId && isApproved(row)).length
}

export function fieldSnapshots(platform: Platform) {
  addResourceRoutes<SampleSnapshot>(platform, {
    rows: snapshots,
    owner: { user: 'userId' },
    reader: (_, snapshot) => isApproved(snapshot),
    time: 'publishTime',
    given: ({ nickname, headImg }) => ({
      nickName: nickname,
      head_img: headImg,
      collectNum: 0,
      commentNum: 0,
      comprehensiveVo: 0,
    }),
    take: prepareSnapshot,
    review: { ...review, reason: 'auditOpinion' },
    list: [
      {
        path: 'POST /brenu/api/tClapInfo/selectByNextLevel',
        only: isApproved,
        contains: ['name'],
        equals: ['clapType'],
        where: {
          ...spotFilters,
          nextLevel: isOfKind,
          dictCode: inRegion,
        },
        sort: (a, b, { specialSort }) => compareSnapshots(a, b, specialSort),
      },
      {
        path: 'POST /brenu/api/tClapInfo/myClapInfo',
        // Without a login the list is empty: requiring one would cover the page.
        only: ({ userId }, asker) => userId === asker?.userId,
        contains: ['name'],
        where: { dictCode: inRegion },
      },
      {
        path: 'POST /brenu/api/tClapInfo/myCollectSecond',
        only: (row, asker) => collections.has(asker?.userId, row),
        contains: ['name'],
      },
    ],
    detail: { path: 'POST /brenu/api/tClapInfo/getClapDetail', key: 'clapId' },
    add: '/brenu/api/tClapInfo',
    update: '/brenu/api/tClapInfo',
    remove: '/brenu/api/tClapInfo',
  })

  addResourceRoutes<SampleComment>(platform, {
    rows: comments,
    owner: { user: 'userId' },
    time: 'publishTime',
    given: ({ nickname, headImg }) => ({
      commentUsername: nickname,
      commentHeadImg: headImg,
    }),
    take: (sent) => ({ ...sent, levelVo: `${sent.level}.0` }),
    review: { ...review, then: countComments },
    list: {
      path: 'POST /brenu/api/tClapInfo/getCommentsByClapId',
      only: isApproved,
      equals: ['clapId'],
    },
    add: '/brenu/api/tClapInfo/addComment',
  })

  platform.get('/images/films/:name', (request, reply) =>
    reply.redirect(
      wantsVideoPoster(request) ? videoPosterUrl(request) : '/images/project-plenta/homeVideo.m4v',
    ),
  )

  function readCollectRequest(request: FastifyRequest) {
    const { userId } = requireUser(request)
    const { clapId } = { ...readParams(request), ...(request.params as { clapId?: string }) }
    const snapshot = snapshots.find(({ id }) => id === clapId)
    if (!snapshot) throw new RequestError('记录不存在或已被删除')
    return { userId, snapshot }
  }
  platform.post('/brenu/api/tUserCollect/isCollected', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    return ok(null, collections.has(userId, snapshot) ? '已收藏' : '待收藏')
  })
  platform.post('/brenu/api/tUserCollect', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    collections.set(userId, snapshot, true)
    return ok()
  })
  platform.delete('/brenu/api/tUserCollect/cancelCollect/:clapId', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    collections.set(userId, snapshot, false)
    return ok()
  })
}
