import { addResourceRoutes } from '../core/addResourceRoutes'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok } from '../core/reply'
import { complaints, locationPhotos, notices } from '../data/cropsCheckNoticesSamples'
import { type CheckAllocation, checkTasks, taskById } from '../data/cropsCheckTasks'
import { getDictionary } from '../data/dictionaries'
import { getRegionPath, type Region } from '../data/regionsSamples'

/** Serves checkers their tasks, limits and notices, and stores their location photos and complaints. */
export function addCropsCheckTaskRoutes(platform: Platform) {
  platform.get('/zzhc/api/taskAllocation', (request) => {
    const { userId } = requireUser(request)
    const { taskName = '' } = readParams(request)
    const ownTasks = checkTasks.flatMap(({ limits: _, allocations, ...task }) => {
      const ownAllocation = allocations.find((allocation) => allocation.userId === userId)
      return ownAllocation && task.taskName.includes(taskName)
        ? { ...task, ...toAllocationFields(ownAllocation) }
        : []
    })
    return ok(ownTasks)
  })

  platform.get<{ Params: { id: string } }>('/zzhc/api/taskInfo/getLimit/:id', (request) => {
    requireUser(request)
    return ok(taskById(request.params.id)?.limits ?? null)
  })

  // Positions aren't stored: the app never shows them.
  platform.post('/zzhc/api/dkUserRecords', (request) => {
    requireUser(request)
    return ok()
  })

  addResourceRoutes<(typeof locationPhotos)[number]>(platform, {
    rows: locationPhotos,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    add: '/zzhc/api/imageRecord',
  })
  addResourceRoutes<(typeof notices)[number]>(platform, {
    rows: notices,
    list: '/zzhc/api/app/zzhcNotice/list',
    detail: '/zzhc/api/app/zzhcNotice/:id',
  })
  addResourceRoutes<(typeof complaints)[number]>(platform, {
    rows: complaints,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput: (input) => ({
      ...input,
      classifyStr: getDictionary('种植核查-问题类型').find(
        ({ dictCode }) => dictCode === input.classify,
      )?.label,
    }),
    list: { path: '/zzhc/api/app/zzhcReport/list', visibleTo: 'owner' },
    add: '/zzhc/api/app/zzhcReport',
  })
}

const toAllocationFields = ({
  id,
  role,
  personLimitDistance,
  regions,
  villages,
}: CheckAllocation) => ({
  id,
  role,
  personLimitDistance,
  allocationId: id,
  regionCode: regions[0]!.code,
  regions: villages.map((village) => ({ ...toCheckRegion(village), allocationId: id })),
})

/** Converts a region to the format of the crop check. */
export const toCheckRegion = ({ code, level }: Region) => ({
  level,
  regionCode: code,
  zzhcCode: code,
  regionName: getRegionPath(code)
    .map(({ name }) => name)
    .join('/'),
})
