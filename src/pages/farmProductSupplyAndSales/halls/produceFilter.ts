import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** What "筛选" narrows and sorts a hall by. */
export interface HallFilter {
  /** "sales", "output" or nothing. */
  sort: string
  /** As typed. */
  minPrice: string
  maxPrice: string
  area: RegionPath
}

export const noFilter: HallFilter = { sort: '', minPrice: '', maxPrice: '', area: [] }

/** Whether the hall shows anything else than all there is, in its own order. */
export const isFiltered = ({ sort, minPrice, maxPrice, area }: HallFilter) =>
  !!(sort || minPrice || maxPrice || codeOf(area))

export const sorts = [
  { text: '综合', value: '' },
  { text: '销量', value: 'sales' },
  { text: '产量', value: 'output' },
]
