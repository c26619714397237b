import type { Ref } from 'vue'
import { onBackPress } from '@/app/pageHooks'

/**
 * While `isOpen` is true, the back key sets it to false instead of leaving the page. Vant's popups need this only if a
 * tap outside doesn't close them.
 */
export function useCloseOnBack(isOpen: Ref<boolean>) {
  onBackPress(() => {
    if (!isOpen.value) return false
    isOpen.value = false
    return true
  })
}
