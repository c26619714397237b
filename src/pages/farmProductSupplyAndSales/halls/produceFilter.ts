import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** Filters and sort order that the user has chosen in "筛选". */
export interface HallFilter {
  /** Value from `sortOrders`. */
  sort: string
  /** Prices as text; empty for no limit. */
  minPrice: string
  maxPrice: string
  region: RegionPath
}

export const noFilter: HallFilter = { sort: '', minPrice: '', maxPrice: '', region: [] }

/** Whether a filter or a sort order is set. */
export const isFiltered = ({ sort, minPrice, maxPrice, region }: HallFilter) =>
  !!(sort || minPrice || maxPrice || codeOf(region))

export const sortOrders = [
  { text: '综合', value: '' },
  { text: '销量', value: 'sales' },
  { text: '产量', value: 'output' },
]
