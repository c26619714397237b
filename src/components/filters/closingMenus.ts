import { computed, provide, shallowRef } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * For a component inside a `FilterBar`: while one of its menus is open, a tap on any title closes it.
 * Elsewhere such a tap changes to the other menu.
 */
export function useClosingMenus() {
  const open = shallowRef<symbol>()
  provide(
    openMenuKey,
    computed({
      get: () => open.value,
      set: (menu) => (open.value = open.value ? undefined : menu),
    }),
  )
}
