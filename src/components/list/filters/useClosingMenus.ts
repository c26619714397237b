import { computed, inject, provide, shallowRef } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * For a component inside a `FilterBar`: while one of its menus is open, a tap on any title closes it.
 * Elsewhere such a tap changes to the other menu.
 */
export function useClosingMenus() {
  const open = inject(openMenuKey, shallowRef())
  provide(
    openMenuKey,
    computed({
      get: () => open.value,
      set: (menu) => (open.value = open.value ? undefined : menu),
    }),
  )
}
