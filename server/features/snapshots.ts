import type { FastifyRequest } from 'fastify'
import { regionPath } from '../data/regions'
import {
  bySpecialSort,
  collect,
  comments,
  hasCollected,
  isApproved,
  pinOf,
  type SampleComment,
  type SampleSnapshot,
  snapshots,
} from '../data/snapshots'
import { spotFilters } from '../data/spots'
import { loggedIn, type Platform, textsOf } from '../platform'
import { ok, Refusal } from '../reply'
import { resource } from '../resource'

const inRegion = (row: SampleSnapshot, region: string) =>
  regionPath(row.regionCode).some(({ code }) => code === region)

/** Lists are kept as their JSON text; the map reads names of its own. */
function keptOf(sent: Partial<SampleSnapshot>): Partial<SampleSnapshot> {
  const texts = Object.entries(sent).map(([field, value]) => [
    field,
    Array.isArray(value) ? JSON.stringify(value) : value,
  ])
  return {
    ...(Object.fromEntries(texts) as Partial<SampleSnapshot>),
    sight: sent.name,
    iconName: pinOf(sent.clapLowLevel ?? ''),
    regionCode: String(sent.dictCode ?? ''),
  }
}

export function fieldSnapshots(platform: Platform) {
  resource<SampleSnapshot>(platform, {
    rows: snapshots,
    owner: { user: 'userId' },
    time: 'publishTime',
    given: ({ nickname, headImg }) => ({
      nickName: nickname,
      head_img: headImg,
      collectNum: 0,
      commentNum: 0,
      comprehensiveVo: 0,
      shzt: '待审核',
      auditOpinion: '',
    }),
    take: keptOf,
    list: [
      {
        path: 'POST /brenu/api/tClapInfo/selectByNextLevel',
        only: isApproved,
        contains: ['name'],
        equals: ['clapType'],
        where: {
          ...spotFilters,
          nextLevel: ({ clapLowLevel }, kind) => clapLowLevel === kind,
          dictCode: inRegion,
        },
        sort: (a, b, { specialSort }) => bySpecialSort(a, b, specialSort),
      },
      {
        path: 'POST /brenu/api/tClapInfo/myClapInfo',
        seenBy: 'owner',
        contains: ['name'],
        where: { dictCode: inRegion },
      },
      {
        path: 'POST /brenu/api/tClapInfo/myCollectSecond',
        seenBy: 'members',
        only: (row, asker) => hasCollected(asker?.userId, row),
        contains: ['name'],
      },
    ],
    detail: { path: 'POST /brenu/api/tClapInfo/getClapDetail', key: 'clapId' },
    add: '/brenu/api/tClapInfo',
    update: '/brenu/api/tClapInfo',
    remove: '/brenu/api/tClapInfo',
  })

  resource<SampleComment>(platform, {
    rows: comments,
    owner: { user: 'userId' },
    time: 'publishTime',
    given: ({ nickname, headImg }) => ({
      commentUsername: nickname,
      commentHeadImg: headImg,
      shzt: '待审核',
    }),
    take: (sent) => ({ ...sent, levelVo: `${sent.level}.0` }),
    list: {
      path: 'POST /brenu/api/tClapInfo/getCommentsByClapId',
      only: isApproved,
      equals: ['clapId'],
    },
    add: '/brenu/api/tClapInfo/addComment',
  })

  function collecting(request: FastifyRequest) {
    const { userId } = loggedIn(request)
    const { clapId } = { ...textsOf(request), ...(request.params as { clapId?: string }) }
    const snapshot = snapshots.find(({ id }) => id === clapId)
    if (!snapshot) throw new Refusal('记录不存在或已被删除')
    return { userId, snapshot }
  }
  platform.post('/brenu/api/tUserCollect/isCollected', (request) => {
    const { userId, snapshot } = collecting(request)
    return ok(null, hasCollected(userId, snapshot) ? '已收藏' : '待收藏')
  })
  platform.post('/brenu/api/tUserCollect', (request) => {
    const { userId, snapshot } = collecting(request)
    collect(userId, snapshot, true)
    return ok()
  })
  platform.delete('/brenu/api/tUserCollect/cancelCollect/:clapId', (request) => {
    const { userId, snapshot } = collecting(request)
    collect(userId, snapshot, false)
    return ok()
  })
}
