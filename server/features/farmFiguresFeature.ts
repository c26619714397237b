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
type Span = readonly [from: string, to: string]

const allTime: Span = ['0000', '9999']
const since = (day: dayjs.Dayjs): Span => [day.format('YYYY-MM-DD'), '9999']

const sum = (amounts: (number | string)[]) =>
  Number(amounts.reduce<number>((all, amount) => all + (Number(amount) || 0), 0).toFixed(2))

/** Converts jin, the unit of the records, to tonnes. */
const tonnes = (jin: (number | string)[]) => Number((sum(jin) / 2000).toFixed(2))

/** Returns a farm's current land, and its other figures for a period. */
function calculateFigures(entity: string, [from, to]: Span) {
  const isInPeriod = (time: string) => time.slice(0, 10) >= from && time.slice(0, 10) <= to
  const selectOwnRows = <Row extends { jyztId: string }>(rows: Row[], time: (row: Row) => string) =>
    rows.filter((row) => row.jyztId === entity && isInPeriod(time(row)))
  const sales = farmSales.filter((sale) => sale.businessId === entity && isInPeriod(sale.salesDate))
  const land = landOf(entity)
  const inputs = selectOwnRows(farmInputs, ({ purchaseTime }) => purchaseTime)
  const ownHarvests = selectOwnRows(harvests, ({ harvestTime }) => harvestTime)
  return {
    dkCount: land.length,
    dkTotalArea: sum(land.map(({ scmjm }) => scmjm)),
    totalOutPut: tonnes(ownHarvests.map(({ output }) => output)),
    totalVolume: tonnes(sales.map(({ salesNum }) => salesNum)),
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
  const spans: Partial<Record<string, Span>> = {
    month: since(now().startOf('month')),
    halfYear: since(now().subtract(6, 'month')),
    year: since(now().subtract(1, 'year')),
    any: [startTime, endTime],
  }
  return { businessId, span: spans[time ?? ''] ?? allTime }
}

export const farmFigures: Feature = (platform) => {
  platform.get('/portal/api/app/tJyztFarm/farmView', (request) => {
    const { businessId } = readFiguresQuery(request)
    const { totalInputs, totalSales } = calculateFigures(businessId, since(now().startOf('year')))
    return ok({ ...calculateFigures(businessId, allTime), totalInputs, totalSales })
  })

  platform.get('/portal/api/app/tJyztFarm/farmDataStatistics', (request) => {
    const { businessId, span } = readFiguresQuery(request)
    return ok(calculateFigures(businessId, span))
  })
}
