import type { FastifyRequest } from 'fastify'
import { readParams, requireUser } from '../core/platform'
import { RequestError } from '../core/reply'
import { isLocked } from '../data/cropsCheckAuditsSamples'
import type { CheckPlot } from '../data/cropsCheckPlots'
import { allocationOf, type CheckTask, taskById } from '../data/cropsCheckTasks'
import { isWithinRegion, type Region, regionByCode } from '../data/regionsSamples'

/** Returns the user's role and regions in the requested task. */
export function requireAssignment(request: FastifyRequest) {
  const person = requireUser(request)
  const task = taskById(readParams(request).taskId)
  const allocation = allocationOf(task, person.userId)
  if (!task || !allocation) throw new RequestError('您没有参加该核查任务')
  return { person, task, ...allocation, isSupervisor: allocation.role === '1' }
}

type Assignment = ReturnType<typeof requireAssignment>

/** Throws unless the user may check plots in this village. Submitted results can't be changed. */
export function ensureCanCheck(
  { task, regions, personLimitDistance }: Assignment,
  village?: Region,
) {
  if (!village || !regions.some(({ code }) => isWithinRegion(village.code, code)))
    throw new RequestError('该地块不在您的核查范围内')
  if (personLimitDistance === -1) throw new RequestError('该任务只能查看')
  if (isLocked(task.taskId, village)) throw new RequestError('该行政区数据已提交审核，不能再修改')
}

export function ensureCanChange(assignment: Assignment, plot: CheckPlot | undefined): asserts plot {
  if (!plot) throw new RequestError('地块不存在或已被删除')
  ensureCanCheck(assignment, regionByCode(plot.dkbm.slice(0, 12)))
  const isCheckedByOther = plot.update_user && plot.update_user !== assignment.person.userId
  if (assignment.task.limits.limitUpdate && !assignment.isSupervisor && isCheckedByOther)
    throw new RequestError('该地块已由其他人核查，您不能修改')
}

/** Whether a user is responsible for a region, or for one that contains it. */
export const isResponsibleFor = (task: CheckTask, userId: string, region: Region) =>
  !!allocationOf(task, userId)?.regions.some(({ code }) => isWithinRegion(region.code, code))
