import type { Ref } from 'vue'
import { onBackPress } from '@/app/pageHooks'

/**
 * While `open` is true, the back key closes the element instead of the page. Vant's popups need this only if a tap
 * outside doesn't close them.
 */
export function useCloseOnBack(open: Ref<boolean>) {
  onBackPress(() => {
    if (!open.value) return false
    open.value = false
    return true
  })
}
