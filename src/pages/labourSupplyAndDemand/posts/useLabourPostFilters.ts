import { ref } from 'vue'
import { codeOf, type RegionPath } from '@/components/place/region/regionPath'

/** What a list of posts is narrowed to. */
export interface PostFilters {
  area: RegionPath
  xqgz: string
  distance: string
  jszq: string
}

export const usePostFilters = (xqgz = '') =>
  ref<PostFilters>({ area: [], xqgz, distance: '', jszq: '' })

/** As the server wants them. */
export const filtersOf = ({ area, xqgz, distance }: PostFilters) => ({
  code: codeOf(area),
  xqgz,
  distance,
})
