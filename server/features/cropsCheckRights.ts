import type { FastifyRequest } from 'fastify'
import { loggedIn, textsOf } from '../core/platform'
import { Refusal } from '../core/reply'
import { isLocked } from '../data/cropsCheckAuditsSamples'
import type { CheckPlot } from '../data/cropsCheckPlots'
import { allocationOf, type CheckTask, taskById } from '../data/cropsCheckTasks'
import { isWithinRegion, type Region, regionByCode } from '../data/regionsSamples'

/** Returns the user's role and regions in the requested task. */
export function workOn(request: FastifyRequest) {
  const person = loggedIn(request)
  const task = taskById(textsOf(request).taskId)
  const allocation = allocationOf(task, person.userId)
  if (!task || !allocation) throw new Refusal('您没有参加该核查任务')
  return { person, task, ...allocation, supervises: allocation.role === '1' }
}

type Work = ReturnType<typeof workOn>

/** Throws unless the user may check plots in this village. Submitted results can't be changed. */
export function mustMayCheck({ task, regions, personLimitDistance }: Work, village?: Region) {
  if (!village || !regions.some(({ code }) => isWithinRegion(village.code, code)))
    throw new Refusal('该地块不在您的核查范围内')
  if (personLimitDistance === -1) throw new Refusal('该任务只能查看')
  if (isLocked(task.taskId, village)) throw new Refusal('该行政区数据已提交审核，不能再修改')
}

export function mustMayChange(work: Work, plot: CheckPlot | undefined): asserts plot {
  if (!plot) throw new Refusal('地块不存在或已被删除')
  mustMayCheck(work, regionByCode(plot.dkbm.slice(0, 12)))
  const isOthers = plot.update_user && plot.update_user !== work.person.userId
  if (work.task.limits.limitUpdate && !work.supervises && isOthers)
    throw new Refusal('该地块已由其他人核查，您不能修改')
}

/** Whether a user is responsible for a region, or for one that contains it. */
export const answersFor = (task: CheckTask, userId: string, region: Region) =>
  !!allocationOf(task, userId)?.regions.some(({ code }) => isWithinRegion(region.code, code))
