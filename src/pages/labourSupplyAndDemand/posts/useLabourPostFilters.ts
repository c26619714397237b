import { ref } from 'vue'
import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** Filters of a list of labour posts. Empty values don't filter. */
export interface PostFilters {
  region: RegionPath
  /** Code of the kind of work. */
  xqgz: string
  /** Maximum distance in km. */
  distance: string
  /** Pay cycle, such as "按日支付". */
  jszq: string
}

export const usePostFilters = (xqgz = '') =>
  ref<PostFilters>({ region: [], xqgz, distance: '', jszq: '' })

/** Returns the filters as request parameters, without the pay cycle, by which only jobs can be filtered. */
export const toFilterQuery = ({ region, xqgz, distance }: PostFilters) => ({
  code: codeOf(region),
  xqgz,
  distance,
})
