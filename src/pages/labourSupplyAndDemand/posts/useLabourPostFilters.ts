import { ref } from 'vue'
import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** Filters of a list of posts. */
export interface PostFilters {
  area: RegionPath
  xqgz: string
  distance: string
  jszq: string
}

export const usePostFilters = (xqgz = '') =>
  ref<PostFilters>({ area: [], xqgz, distance: '', jszq: '' })

/** Returns the filters as the server expects them. */
export const toFilterQuery = ({ area, xqgz, distance }: PostFilters) => ({
  code: codeOf(area),
  xqgz,
  distance,
})
