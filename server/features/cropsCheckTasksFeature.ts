import { loggedIn, type Platform, textsOf } from '../core/platform'
import { ok } from '../core/reply'
import { resource } from '../core/resource'
import { complaints, locationPhotos, notices } from '../data/cropsCheckNoticesSamples'
import { type CheckAllocation, checkTasks, taskById } from '../data/cropsCheckTasks'
import { dictionary } from '../data/dictionaries'
import { type Region, regionPath } from '../data/regionsSamples'

/** Serves checkers their tasks, limits and notices, and stores their location photos and complaints. */
export function cropsCheckTasks(platform: Platform) {
  platform.get('/zzhc/api/taskAllocation', (request) => {
    const { userId } = loggedIn(request)
    const { taskName = '' } = textsOf(request)
    const mine = checkTasks.flatMap(({ limits: _, allocations, ...task }) => {
      const own = allocations.find((allocation) => allocation.userId === userId)
      return own && task.taskName.includes(taskName) ? { ...task, ...allocated(own) } : []
    })
    return ok(mine)
  })

  platform.get<{ Params: { id: string } }>('/zzhc/api/taskInfo/getLimit/:id', (request) => {
    loggedIn(request)
    return ok(taskById(request.params.id)?.limits ?? null)
  })

  // Positions aren't stored: the app never shows them.
  platform.post('/zzhc/api/dkUserRecords', (request) => {
    loggedIn(request)
    return ok()
  })

  resource<(typeof locationPhotos)[number]>(platform, {
    rows: locationPhotos,
    owner: { user: 'userId' },
    time: 'createTime',
    add: '/zzhc/api/imageRecord',
  })
  resource<(typeof notices)[number]>(platform, {
    rows: notices,
    list: '/zzhc/api/app/zzhcNotice/list',
    detail: '/zzhc/api/app/zzhcNotice/:id',
  })
  resource<(typeof complaints)[number]>(platform, {
    rows: complaints,
    owner: { user: 'userId' },
    time: 'createTime',
    take: (sent) => ({
      ...sent,
      classifyStr: dictionary('种植核查-问题类型').find(
        ({ dictCode }) => dictCode === sent.classify,
      )?.label,
    }),
    list: { path: '/zzhc/api/app/zzhcReport/list', seenBy: 'owner' },
    add: '/zzhc/api/app/zzhcReport',
  })
}

const allocated = ({ id, role, personLimitDistance, regions, villages }: CheckAllocation) => ({
  id,
  role,
  personLimitDistance,
  allocationId: id,
  regionCode: regions[0]!.code,
  regions: villages.map((village) => ({ ...regionOf(village), allocationId: id })),
})

/** A region with the field names of the crop check. */
export const regionOf = ({ code, level }: Region) => ({
  level,
  regionCode: code,
  zzhcCode: code,
  regionName: regionPath(code)
    .map(({ name }) => name)
    .join('/'),
})
