import dayjs from 'dayjs'
import type { FastifyRequest } from 'fastify'
import { createListData } from '../core/listing'
import { now } from '../core/now'
import type { Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok } from '../core/reply'
import { isSubmitted } from '../data/cropsCheckAuditsSamples'
import { type CheckPlot, plotsIn } from '../data/cropsCheckPlots'
import { allocationOf, checkTasks } from '../data/cropsCheckTasks'
import { type Region, regionByCode, regionsIn } from '../data/regionsSamples'
import { toCheckRegion } from './cropsCheckTasksFeature'

/** Serves the progress of the check: by region, by person, by planting type and by large grower. */
export function addCropsCheckFigureRoutes(platform: Platform) {
  platform.get('/zzhc/api/dk/getPlot', (request) => {
    const person = requireUser(request)
    const requestParams = readParams(request)
    const { regionCode = '', taskId = '', level } = requestParams
    if (level === '5') {
      const listing = {
        exactFilters: ['zzdh' as const],
        customFilters: {
          status: ({ type2 }: CheckPlot, status: string) => !!type2 === (status === '1'),
          flag: (plot: CheckPlot, period: string) => isCheckedIn(plot, period, person),
        },
      }
      return ok(createListData(plotsIn(regionCode), listing, requestParams, person, (plot) => plot))
    }
    const summaries = regionsIn(regionByCode(regionCode)).map((region) => summaryOf(taskId, region))
    type Summary = (typeof summaries)[number]
    const customFilters = {
      status: (row: Summary, status: string) => !!row.status === (status === '1'),
    }
    return ok(createListData(summaries, { customFilters }, requestParams, person, (row) => row))
  })

  platform.get('/zzhc/api/dk/getStatisticByTask', (request) => {
    const { userId } = requireUser(request)
    const { regionCode, taskId } = readParams(request)
    const list = listAuthorisedRegions(userId)
    const ownRegions = list.flatMap((task) => task.list)
    if (!ownRegions.length) return ok({ list, dkdto: [], type2Dto: [] })
    // Without a region code, returns totals of all the user's regions. These can't be submitted, so `status` is 0.
    const codes = regionCode ? [regionCode] : ownRegions.map(({ zzhcCode }) => zzhcCode)
    const region = regionByCode(regionCode ?? '')
    const plots = [...new Set(codes.flatMap(plotsIn))]
    const { area, checkedArea, count, checkedCount, byType } = sumsOf(plots)
    return ok({
      list,
      dkdto: [
        {
          dkNum: count,
          checkNum: checkedCount,
          unCheckNum: count - checkedCount,
          scmjm: roundArea(area),
          checkArea: roundArea(checkedArea),
          unCheckArea: roundArea(area - checkedArea),
          checkPermission: null,
          status: region && isSubmitted(taskId ?? '', region) ? 1 : 0,
        },
      ],
      type2Dto: [{ chineseKeys: byType }],
    })
  })

  platform.get('/zzhc/api/dk/getWorkLoad', (request) => {
    const person = requireUser(request)
    const plots = plotsIn(readParams(request).regionCode ?? '')
    const [today, week] = ['0', '1'].map((period) =>
      sumsOf(plots.filter((plot) => isCheckedIn(plot, period, person))),
    )
    return ok({
      todayCount: today!.count,
      todayArea: roundArea(today!.area),
      weekCount: week!.count,
      weekArea: roundArea(week!.area),
    })
  })

  platform.get('/zzhc/api/dk/statistic', (request) => {
    const { userId } = requireUser(request)
    const codes = new Set(
      listAuthorisedRegions(userId).flatMap(({ list }) => list.map(({ zzhcCode }) => zzhcCode)),
    )
    const plots = [...codes].flatMap(plotsIn).filter(({ type2 }) => type2)
    const { area: totalArea, byType } = sumsOf(plots)
    return ok(
      Object.entries(byType).map(([type2, area]) => ({
        type2,
        total: plots.filter((plot) => plot.type2 === type2).length,
        area,
        areaPercentage: (100 * area) / totalArea,
      })),
    )
  })

  platform.get('/zzhc/api/dk/confirmTaskDataPage', (request) => {
    const growerParams = readParams(request)
    const rows = growersIn(request, growerParams.dkCode ?? '')
    return ok(
      createListData(rows, { textFilters: ['zzdh'] }, growerParams, undefined, (row) => row),
    )
  })
}

const roundArea = (area: number) => Number(area.toFixed(2))

function sumsOf(plots: CheckPlot[]) {
  const sums = { count: plots.length, checkedCount: 0, area: 0, checkedArea: 0 }
  const byType: Record<string, number> = {}
  for (const { type2, scmjm } of plots) {
    sums.area += scmjm
    if (!type2) continue
    sums.checkedCount++
    sums.checkedArea += scmjm
    byType[type2] = roundArea((byType[type2] ?? 0) + scmjm)
  }
  return { ...sums, byType }
}

/** Whether a plot was checked: "0" by this user today, "1" by this user this week, "2" by any user at any time. */
function isCheckedIn(
  { type2, update_time, update_user }: CheckPlot,
  period: string,
  person: Person,
) {
  if (period === '2' || !type2) return !!type2
  // The week begins on Monday.
  const startOfToday = now().startOf('day')
  const periodStart =
    period === '0' ? startOfToday : startOfToday.subtract((startOfToday.day() + 6) % 7, 'day')
  return update_user === person.userId && !dayjs(update_time).isBefore(periodStart)
}

function summaryOf(taskId: string, region: Region) {
  const { area, checkedArea, byType } = sumsOf(plotsIn(region.code))
  return {
    zldwmc: region.level === 5 ? region.name : '',
    xzqmc: region.name,
    level: region.level,
    status: isSubmitted(taskId, region) ? 1 : 0,
    zzhccode: region.code,
    scmjm: roundArea(area),
    checkarea: roundArea(checkedArea),
    uncheckarea: roundArea(area - checkedArea),
    chineseKeys: byType,
  }
}

/** Returns the regions that a user is responsible for, grouped by task. */
const listAuthorisedRegions = (userId: string) =>
  checkTasks.flatMap((task) => {
    const allocation = allocationOf(task, userId)
    if (!allocation) return []
    const { taskId, taskName, checkFactor } = task
    const list = allocation.regions.map((region, index) => ({
      ...toCheckRegion(region),
      id: `${allocation.id}${index}`,
      taskId,
      taskName,
      checkFactor,
      allocationId: allocation.id,
      personLimitDistance: allocation.personLimitDistance,
      role: allocation.role,
      checkPermission: null,
    }))
    return { taskName, list }
  })

function growersIn(request: FastifyRequest, code: string) {
  requireUser(request)
  const plotsByGrower = new Map<string, CheckPlot[]>()
  for (const plot of plotsIn(code))
    if (plot.zzdh) plotsByGrower.set(plot.zzdh, [...(plotsByGrower.get(plot.zzdh) ?? []), plot])
  return [...plotsByGrower].map(([zzdh, plots]) => {
    const { area, count, byType } = sumsOf(plots)
    const list = Object.entries(byType).map(([name, value]) => ({ name, value }))
    return { zzdh, scmjm: roundArea(area), count, code, list }
  })
}
