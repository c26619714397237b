import { createListData } from '../core/listing'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { audits, isSubmitted, recordAudit } from '../data/cropsCheckAuditsSamples'
import { getRegionPath, isWithinRegion, regionByCode } from '../data/regionsSamples'
import { isResponsibleFor, requireAssignment } from './cropsCheckRights'

/**
 * Serves the submission and rejection of a region's results. Submitted results are locked. Users responsible for the
 * parent region may reject them.
 */
export function addCropsCheckAuditRoutes(platform: Platform) {
  platform.post('/zzhc/api/dk/sendExamine', (request) => {
    const { task, person } = requireAssignment(request)
    const region = regionByCode(readParams(request).regionCode ?? '')
    if (!region || !isResponsibleFor(task, person.userId, region))
      throw new RequestError('您不是该行政区的审核员')
    if (isSubmitted(task.taskId, region)) throw new RequestError('该行政区已提交审核')
    const { checkColumn = {} } = request.body as { checkColumn?: object }
    recordAudit(task.taskId, region, {
      status: 1,
      checkColumn: JSON.stringify(checkColumn),
      person,
    })
    return ok()
  })

  platform.post('/zzhc/api/dk/reject', (request) => {
    const { task, person } = requireAssignment(request)
    const { regionCode = '', rejectReason = '' } = readParams(request)
    const region = regionByCode(regionCode)
    const parentRegion = getRegionPath(regionCode).at(-2)
    if (!region || !parentRegion || !isResponsibleFor(task, person.userId, parentRegion))
      throw new RequestError('您没有权限驳回该行政区的数据')
    if (!isSubmitted(task.taskId, region)) throw new RequestError('该行政区还没有提交审核')
    if (!rejectReason.trim()) throw new RequestError('请输入驳回理由')
    const submittedAudit = audits.find(
      (audit) => audit.taskId === task.taskId && audit.regionCode === region.code,
    )
    recordAudit(task.taskId, region, {
      status: 2,
      checkColumn: submittedAudit?.checkColumn ?? '{}',
      rejectReason,
      person,
    })
    return ok()
  })

  platform.get('/zzhc/api/dk/plotRecords', (request) => {
    const { taskId, status, ...listParams } = readParams(request)
    requireUser(request)
    const code = listParams.regionCode ?? ''
    const rows = audits.filter(
      (audit) => audit.taskId === taskId && isWithinRegion(audit.regionCode, code),
    )
    const listing = { exactFilters: ['status' as const] }
    return ok(createListData(rows, listing, { ...listParams, status }, undefined, (row) => row))
  })
}
