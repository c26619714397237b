import type { FarmOverview, FarmStatistics } from '@/api/farm/farmPlotCalls'
import type { Figure } from '@/components/cards/cardParts'

/** Formats a value above 10,000 in units of 10,000 ("万"). */
const abbreviateAmount = (value: number | null | undefined, unit: string) =>
  Number(value) > 10_000
    ? { value: (Number(value) / 10_000).toFixed(2), unit: `万${unit}` }
    : { value: value ?? 0, unit }

/** Returns the figures of the farm overview. Until it has loaded, their values are undefined instead of 0. */
export const getOverviewFigures = (farm: FarmOverview | undefined) =>
  farm
    ? toOverviewFigures(farm)
    : toOverviewFigures({}).map((figure) => ({ ...figure, value: undefined }))

const toOverviewFigures = (farm: FarmOverview): Figure[] => [
  { label: '地块总面积', ...abbreviateAmount(farm.dkTotalArea, '亩') },
  { label: '地块数量', value: farm.dkCount ?? 0, unit: '块' },
  { label: '总产量', value: farm.totalOutPut ?? 0, unit: '吨' },
  { label: '已售量', value: farm.totalVolume ?? 0, unit: '吨' },
  { label: '本年投入', ...abbreviateAmount(farm.totalInputs, '元') },
  { label: '本年销售', ...abbreviateAmount(farm.totalSales, '元') },
]

/** Returns the figures for the period that the user has selected, without abbreviating them to "万". */
export const getStatisticsFigures = (farm: FarmStatistics): Figure[] => [
  { label: '投入金额（元）', value: farm.totalInputs ?? 0 },
  { label: '销售金额（元）', value: farm.totalSales ?? 0 },
  { label: '总产量（吨）', value: farm.totalOutPut ?? 0 },
  { label: '已销售（吨）', value: farm.totalVolume ?? 0 },
  { label: '地块面积（亩）', value: farm.dkTotalArea ?? 0 },
  { label: '地块数量', value: farm.dkCount ?? 0 },
  { label: '种养品种（个）', value: farm.plantVariety ?? 0 },
  { label: '农事操作（次）', value: farm.farmingOperate ?? 0 },
]
