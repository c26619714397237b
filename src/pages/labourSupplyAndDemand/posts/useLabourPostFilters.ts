import { ref } from 'vue'
import { type AddressData, deepestCode } from '@/components/place/region/addressData'

/** What a list of posts is narrowed to. */
export interface PostFilters {
  area: Partial<AddressData>
  xqgz: string
  distance: string
  jszq: string
}

export const usePostFilters = (xqgz = '') =>
  ref<PostFilters>({ area: {}, xqgz, distance: '', jszq: '' })

/** As the server wants them. */
export const filtersOf = ({ area, xqgz, distance }: PostFilters) => ({
  code: deepestCode(area),
  xqgz,
  distance,
})
