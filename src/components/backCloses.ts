import type { Ref } from 'vue'
import { onBackPress } from '@/app/page'

/** While a sheet is open, the back key closes it and not its page. */
export function useBackCloses(open: Ref<boolean>) {
  onBackPress(() => {
    if (!open.value) return false
    open.value = false
    return true
  })
}
