import type { FastifyRequest } from 'fastify'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type RequestParams } from '../core/listing'
import { formatTime } from '../core/now'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { type PlantingChange, plantingChanges, recordChange } from '../data/cropsCheckChanges'
import { addPlot, type CheckPlot, plotByCode, plotsIn, removePlot } from '../data/cropsCheckPlots'
import { isWithinRegion, regionByCode } from '../data/regionsSamples'
import { ensureCanChange, ensureCanCheck, requireAssignment } from './cropsCheckRights'

/** Body of a request that checks or adds plots. It names the checked plots in `dkbms`, or a single one in `dkbm`. */
interface CheckRequest extends Partial<Omit<CheckPlot, 'images' | 'images_dc'>> {
  dkbms?: string[]
  images?: string[]
  images_dc?: string[]
}

const splitFields = (text: string) => text.split(' ') as (keyof CheckPlot)[]
const checkerFields = splitFields('type2 images degree orientation zzdh comments cbr jd wd')
const supervisorFields = splitFields('type2_dc images_dc degree_dc orientation_dc jd_dc wd_dc')
/** Fields accepted for a new plot, besides its name, outline and area. */
const newPlotFields = splitFields('type dkdz dknz dkxz dkbz').concat(checkerFields)

/** Returns the fields to store, also empty ones. */
function getFieldsToStore(checkRequest: CheckRequest, fields: string[]) {
  return Object.fromEntries(
    Object.entries(checkRequest)
      .filter(([field]) => fields.includes(field))
      .map(([field, value]) => [field, Array.isArray(value) ? JSON.stringify(value) : value]),
  ) as Partial<CheckPlot>
}

export function addCropsCheckPlotRoutes(platform: Platform) {
  platform.get('/zzhc/api/dk/getDk', (request) => {
    const { dkbm = '' } = readParams(request)
    requireUser(request)
    const plot = plotByCode(dkbm)
    if (!plot) throw new RequestError('地块不存在或已被删除')
    const { group_name, add_flag, ...rest } = plot
    return ok({ ...rest, groupName: group_name, addFlag: add_flag })
  })

  platform.put('/zzhc/api/dk/updateDk', (request) => {
    const assignment = requireAssignment(request)
    const checkRequest = request.body as CheckRequest
    const codes = checkRequest.dkbms ?? [checkRequest.dkbm ?? '']
    if (!codes.length) throw new RequestError('请选择要核查的地块')
    // Validates all plots before it stores any: otherwise, an error could leave only some of them stored.
    const plots = codes.map((code) => {
      const plot = plotByCode(code)
      ensureCanChange(assignment, plot)
      return plot
    })
    // Supervisors have their own fields in a check, but may also correct a single plot's record.
    const isSupervision = assignment.isSupervisor && !checkRequest.dkbm
    const newValues = getFieldsToStore(
      checkRequest,
      isSupervision ? supervisorFields : checkerFields,
    )
    const { userId, realName: fullname } = assignment.person
    for (const plot of plots) {
      if (!isSupervision) {
        const { type2 = '', comments = '' } = newValues
        const images = (checkRequest.images ?? []).join()
        recordChange(plot, { userId, fullname, type2, comments, images, createTime: formatTime() })
      }
      // A supervisor's correction leaves the plot editable for its checker.
      if (!assignment.isSupervisor)
        Object.assign(plot, { update_user: userId, update_time: formatTime() })
      Object.assign(plot, newValues)
    }
    return ok()
  })

  platform.post('/zzhc/api/dk/addDk', (request) => {
    const assignment = requireAssignment(request)
    const requestBody = request.body as CheckRequest & { regionCode?: string }
    const { dkmc, geom, scmjm } = requestBody
    const village = regionByCode(requestBody.regionCode ?? '')
    ensureCanCheck(assignment, village?.level === 5 ? village : undefined)
    if (!dkmc || !isOutline(geom)) throw new RequestError('地块名称或范围缺失')
    const { dkbm } = addPlot(village!, {
      ...getFieldsToStore(requestBody, newPlotFields),
      dkmc,
      geom: geom!,
      scmjm: Number(scmjm) || 0,
      update_user: assignment.person.userId,
      update_time: formatTime(),
    })
    return ok({ dkbm })
  })

  platform.delete('/zzhc/api/dk/delete', (request) => {
    const plot = plotByCode(readParams(request).dkbm ?? '')
    ensureCanChange(requireAssignment(request), plot)
    if (!plot.add_flag) throw new RequestError('只能删除新增的地块')
    removePlot(plot)
    return ok()
  })

  const newestFirst = (a: PlantingChange, b: PlantingChange) =>
    b.createTime.localeCompare(a.createTime)
  platform.get('/zzhc/api/zzhcUpdateRecords/list', (request) => {
    const listing = { textFilters: ['dkbm' as const], sort: newestFirst }
    return ok(
      createListData(changesIn(request), listing, readParams(request), undefined, toListRow),
    )
  })
  addResourceRoutes<PlantingChange>(platform, {
    rows: plantingChanges,
    detail: { path: '/zzhc/api/zzhcUpdateRecords/:id', visibleTo: 'members' },
  })
  platform.get('/zzhc/api/zzhcUpdateRecords/getControversyList', (request) => {
    const listing = { textFilters: ['dkbm' as const] }
    return ok(
      createListData(
        findDisputedPlots(request),
        listing,
        readParams(request),
        undefined,
        (row) => row,
      ),
    )
  })
}

function isOutline(text = '') {
  try {
    const { type, coordinates } = JSON.parse(text) as { type?: string; coordinates?: unknown[][] }
    return type === 'Polygon' && (coordinates?.[0]?.length ?? 0) > 2
  } catch {
    return false
  }
}

const toListRow = ({ images: _, comments: __, ...row }: PlantingChange) => row

/** Returns the changes in the requested region; without one, those in the village of the requested plot. */
function changesIn(request: FastifyRequest) {
  requireUser(request)
  const { zzhcCode, dkbm = '' }: RequestParams = readParams(request)
  const code = zzhcCode ?? dkbm.slice(0, 12)
  // Creates the region's sample records on first access.
  plotsIn(code)
  return plantingChanges.filter((change) => isWithinRegion(change.dkbm.slice(0, 12), code))
}

function findDisputedPlots(request: FastifyRequest) {
  const userIdsByPlot = new Map<string, Set<string>>()
  for (const { dkbm, userId } of changesIn(request))
    userIdsByPlot.set(dkbm, (userIdsByPlot.get(dkbm) ?? new Set()).add(userId))
  return [...userIdsByPlot].flatMap(([dkbm, { size }]) => {
    const plot = size > 1 && plotByCode(dkbm)
    return plot ? { dkbm, dkmc: plot.dkmc, scmjm: plot.scmjm, repeatCount: size } : []
  })
}
