import { computed, inject, provide, shallowRef } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * While a menu is open, a tap on the title of any menu in this component closes it instead of opening another. For
 * components inside a `FilterBar`.
 */
export function useClosingMenus() {
  const openMenuId = inject(openMenuKey, shallowRef())
  provide(
    openMenuKey,
    computed({
      get: () => openMenuId.value,
      set: (menu) => (openMenuId.value = openMenuId.value ? undefined : menu),
    }),
  )
}
