import type { Ref } from 'vue'
import { onBackPress } from '@/app/pageHooks'

/**
 * While it is open, the back key closes it and not its page. The kit's own popups need this only
 * where a tap beside them does not close them.
 */
export function useBackCloses(open: Ref<boolean>) {
  onBackPress(() => {
    if (!open.value) return false
    open.value = false
    return true
  })
}
