import { computed, inject, provide, shallowRef } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * For a component inside a `FilterBar`: while one of its menus is open, a tap on any title closes it.
 * Elsewhere such a tap changes to the other menu.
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
