import { answerList } from '../core/listing'
import { loggedIn, type Platform, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { audits, isSubmitted, noteAudit } from '../data/cropsCheckAuditsSamples'
import { isWithinRegion, regionByCode, regionPath } from '../data/regionsSamples'
import { answersFor, workOn } from './cropsCheckRights'

/** Submitting a region's results locks them. A user responsible for the region above may reject them. */
export function cropsCheckAudits(platform: Platform) {
  platform.post('/zzhc/api/dk/sendExamine', (request) => {
    const { task, person } = workOn(request)
    const region = regionByCode(textsOf(request).regionCode ?? '')
    if (!region || !answersFor(task, person.userId, region))
      throw new Refusal('您不是该行政区的审核员')
    if (isSubmitted(task.taskId, region)) throw new Refusal('该行政区已提交审核')
    const { checkColumn = {} } = request.body as { checkColumn?: object }
    noteAudit(task.taskId, region, {
      status: 1,
      checkColumn: JSON.stringify(checkColumn),
      person,
    })
    return ok()
  })

  platform.post('/zzhc/api/dk/reject', (request) => {
    const { task, person } = workOn(request)
    const { regionCode = '', rejectReason = '' } = textsOf(request)
    const region = regionByCode(regionCode)
    const above = regionPath(regionCode).at(-2)
    if (!region || !above || !answersFor(task, person.userId, above))
      throw new Refusal('您没有权限驳回该行政区的数据')
    if (!isSubmitted(task.taskId, region)) throw new Refusal('该行政区还没有提交审核')
    if (!rejectReason.trim()) throw new Refusal('请输入驳回理由')
    const sent = audits.find(
      (audit) => audit.taskId === task.taskId && audit.regionCode === region.code,
    )
    noteAudit(task.taskId, region, {
      status: 2,
      checkColumn: sent?.checkColumn ?? '{}',
      rejectReason,
      person,
    })
    return ok()
  })

  platform.get('/zzhc/api/dk/plotRecords', (request) => {
    const { taskId, status, ...page } = textsOf(request)
    loggedIn(request)
    const code = page.regionCode ?? ''
    const rows = audits.filter(
      (audit) => audit.taskId === taskId && isWithinRegion(audit.regionCode, code),
    )
    const listing = { equals: ['status' as const] }
    return ok(answerList(rows, listing, { ...page, status }, undefined, (row) => row))
  })
}
