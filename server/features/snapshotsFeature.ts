/*
 * Registers the routes for snapshots, their comments, favourites and film files. Snapshots and
 * comments are both handed to `addResourceRoutes` with rules for ownership, input, review and
 * lists; new entries start as pending, and the general lists admit approved ones only. A reviewed
 * comment leads to a recount on its snapshot. The favourite routes share one reader for user and
 * snapshot, and write to the same store that the list of favourites reads.
 */
import type { FastifyRequest } from 'fastify'
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getVideoPosterUrl, isVideoPosterRequest } from '../core/storedFiles'
import { isWithinRegion } from '../data/regionsSamples'
import {
  comments,
  compareSnapshots,
  favourites,
  isApproved,
  isOfKind,
  pinNameOf,
  type SampleComment,
  type SampleSnapshot,
  snapshots,
} from '../data/snapshots'
import { spotFilters } from '../data/spots'

const isInRegion = (row: SampleSnapshot, region: string) => isWithinRegion(row.regionCode, region)

/** Adds the fields that the map and the filter by region read. */
const toStoredSnapshot = (input: Partial<SampleSnapshot>): Partial<SampleSnapshot> => ({
  ...stringifyObjects(input),
  sight: input.name,
  iconName: pinNameOf(input.clapLowLevel ?? ''),
  regionCode: String(input.dictCode ?? input.regionCode ?? ''),
})

/**
 * Shared by both resources below, each of which adds its own key: the field for a rejection's
 * reason, or the callback after a review.
 */
const review = {
  pending: { shzt: '待审核' },
  approved: { shzt: '审核通过' },
  rejected: { shzt: '审核不通过' },
}

/**
 * Counts afresh instead of adding one, so the number stays right after a rejection or a repeated
 * review. With six approved comments and one pending it gives 6, and 7 once the last is approved.
 * If the snapshot is gone, nothing happens.
 */
function countComments({ clapId }: SampleComment) {
  const snapshot = snapshots.find(({ id }) => id === clapId)
  if (!snapshot) return
  snapshot.commentNum = comments.filter((row) => row.clapId === clapId && isApproved(row)).length
}

export function addSnapshotRoutes(platform: Platform) {
  addResourceRoutes<SampleSnapshot>(platform, {
    rows: snapshots,
    owner: { user: 'userId' },
    // Looks at the snapshot alone, whoever asks.
    canRead: (_, snapshot) => isApproved(snapshot),
    createdAtField: 'publishTime',
    // Name and picture come from the person and the counters start at 0, so a new snapshot has
    // these fields even though the form does not supply them.
    serverFields: ({ nickname, headImg }) => ({
      nickName: nickname,
      head_img: headImg,
      collectNum: 0,
      commentNum: 0,
      comprehensiveVo: 0,
    }),
    convertInput: toStoredSnapshot,
    review: { ...review, reasonField: 'auditOpinion' },
    list: [
      {
        path: 'POST /brenu/api/tClapInfo/selectByNextLevel',
        isListed: isApproved,
        textFilters: ['name'],
        exactFilters: ['clapType'],
        customFilters: {
          ...spotFilters,
          nextLevel: isOfKind,
          dictCode: isInRegion,
        },
        sort: (a, b, { specialSort }) => compareSnapshots(a, b, specialSort),
      },
      {
        path: 'POST /brenu/api/tClapInfo/myClapInfo',
        // Guests get an empty list: a login error would open the login page.
        isListed: ({ userId }, person) => userId === person?.userId,
        textFilters: ['name'],
        customFilters: { dictCode: isInRegion },
      },
      {
        path: 'POST /brenu/api/tClapInfo/myCollectSecond',
        // Reads the store that the `tUserCollect` routes write, so a change there shows in the
        // next list.
        isListed: (row, person) => favourites.has(person?.userId, row),
        textFilters: ['name'],
      },
    ],
    detail: { path: 'POST /brenu/api/tClapInfo/getClapDetail', idParam: 'clapId' },
    add: '/brenu/api/tClapInfo',
    update: '/brenu/api/tClapInfo',
    remove: '/brenu/api/tClapInfo',
  })

  addResourceRoutes<SampleComment>(platform, {
    rows: comments,
    owner: { user: 'userId' },
    createdAtField: 'publishTime',
    serverFields: ({ nickname, headImg }) => ({
      commentUsername: nickname,
      commentHeadImg: headImg,
    }),
    // The rating is stored as text with one decimal: level 4 becomes "4.0".
    convertInput: (input) => ({ ...input, levelVo: `${input.level}.0` }),
    review: { ...review, onReviewed: countComments },
    list: {
      path: 'POST /brenu/api/tClapInfo/getCommentsByClapId',
      isListed: isApproved,
      exactFilters: ['clapId'],
    },
    add: '/brenu/api/tClapInfo/addComment',
  })

  // The name in the path is not used: a request for a frame leads to a poster picture, and any
  // other to the same video.
  platform.get('/images/films/:name', (request, reply) =>
    reply.redirect(
      isVideoPosterRequest(request)
        ? getVideoPosterUrl(request)
        : '/images/project-plenta/homeVideo.m4v',
    ),
  )

  // Finds the user and the snapshot for the three routes below. It throws for an unknown snapshot,
  // so `favourites` is never called without one.
  function readCollectRequest(request: FastifyRequest) {
    const { userId } = requireUser(request)
    // The cancel route has the id in its path and the other two have it in the body. Path values
    // are spread last, so they win if both are present.
    const { clapId } = { ...readParams(request), ...(request.params as { clapId?: string }) }
    const snapshot = snapshots.find(({ id }) => id === clapId)
    if (!snapshot) throw new RequestError('记录不存在或已被删除')
    return { userId, snapshot }
  }
  platform.post('/brenu/api/tUserCollect/isCollected', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    // The answer is in the message, with null as data; the two texts tell whether the snapshot is
    // a favourite.
    return ok(null, favourites.has(userId, snapshot) ? '已收藏' : '待收藏')
  })
  platform.post('/brenu/api/tUserCollect', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    // Sets a state instead of toggling it, so sending the same request twice leaves one favourite.
    favourites.set(userId, snapshot, true)
    return ok()
  })
  platform.delete('/brenu/api/tUserCollect/cancelCollect/:clapId', (request) => {
    const { userId, snapshot } = readCollectRequest(request)
    favourites.set(userId, snapshot, false)
    return ok()
  })
}
