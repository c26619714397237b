import dayjs from 'dayjs'
import type { FastifyRequest } from 'fastify'
import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { now } from '../core/now'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { farmInputs } from '../data/farmInputsSamples'
import { plantings } from '../data/farmPlantingsSamples'
import { landOf } from '../data/farmPlots'
import { farmSales } from '../data/farmSales'
import { harvests } from '../data/farmTracesSamples'
import { farmWork } from '../data/farmWorkSamples'

/** First and last day, "2024-03-05". */
type Period = readonly [from: string, to: string]

const allTime: Period = ['0000', '9999']
const createPeriodSince = (day: dayjs.Dayjs): Period => [day.format('YYYY-MM-DD'), '9999']

const sum = (amounts: (number | string)[]) =>
  Number(amounts.reduce<number>((total, amount) => total + (Number(amount) || 0), 0).toFixed(2))

/** Adds up amounts in jin, the unit of the records, and converts the sum to tonnes. */
const toTonnes = (jin: (number | string)[]) => Number((sum(jin) / 2000).toFixed(2))

/** Returns a farm's current land, and its other figures for a period. */
function calculateFigures(entityId: string, [from, to]: Period) {
  const isInPeriod = (time: string) => time.slice(0, 10) >= from && time.slice(0, 10) <= to
  const selectOwnRows = <Row extends { jyztId: string }>(
    rows: Row[],
    getTime: (row: Row) => string,
  ) => rows.filter((row) => row.jyztId === entityId && isInPeriod(getTime(row)))
  const sales = farmSales.filter(
    (sale) => sale.businessId === entityId && isInPeriod(sale.salesDate),
  )
  const land = landOf(entityId)
  const inputs = selectOwnRows(farmInputs, ({ purchaseTime }) => purchaseTime)
  const ownHarvests = selectOwnRows(harvests, ({ harvestTime }) => harvestTime)
  return {
    dkCount: land.length,
    dkTotalArea: sum(land.map(({ scmjm }) => scmjm)),
    totalOutPut: toTonnes(ownHarvests.map(({ output }) => output)),
    totalVolume: toTonnes(sales.map(({ salesNum }) => salesNum)),
    totalInputs: sum(inputs.map(({ totalAmount }) => totalAmount)),
    totalSales: sum(sales.map(({ amount }) => amount)),
    plantVariety: new Set(
      selectOwnRows(plantings, ({ plantTime }) => plantTime).map(({ name }) => name),
    ).size,
    farmingOperate: selectOwnRows(farmWork, ({ operateTime }) => operateTime).length,
  }
}

function readFiguresQuery(request: FastifyRequest) {
  const { businessId = '', time, startTime = '', endTime = '' } = readParams(request)
  if (!canEditEntity(requireUser(request), businessId))
    throw new RequestError('您没有权限查看该经营主体')
  const periods: Partial<Record<string, Period>> = {
    month: createPeriodSince(now().startOf('month')),
    halfYear: createPeriodSince(now().subtract(6, 'month')),
    year: createPeriodSince(now().subtract(1, 'year')),
    any: [startTime, endTime],
  }
  return { businessId, period: periods[time ?? ''] ?? allTime }
}

export const addFarmFigureRoutes: Feature = (platform) => {
  platform.get('/portal/api/app/tJyztFarm/farmView', (request) => {
    const { businessId } = readFiguresQuery(request)
    const { totalInputs, totalSales } = calculateFigures(
      businessId,
      createPeriodSince(now().startOf('year')),
    )
    return ok({ ...calculateFigures(businessId, allTime), totalInputs, totalSales })
  })

  platform.get('/portal/api/app/tJyztFarm/farmDataStatistics', (request) => {
    const { businessId, period } = readFiguresQuery(request)
    return ok(calculateFigures(businessId, period))
  })
}
