import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** Filters and sort order that the user has chosen in "筛选". */
export interface HallFilter {
  /** "sales", "output" or empty. */
  sort: string
  /** As typed. */
  minPrice: string
  maxPrice: string
  area: RegionPath
}

export const noFilter: HallFilter = { sort: '', minPrice: '', maxPrice: '', area: [] }

/** Whether a filter or a sort order is set. */
export const isFiltered = ({ sort, minPrice, maxPrice, area }: HallFilter) =>
  !!(sort || minPrice || maxPrice || codeOf(area))

export const sorts = [
  { text: '综合', value: '' },
  { text: '销量', value: 'sales' },
  { text: '产量', value: 'output' },
]
