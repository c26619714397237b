import { computed, inject, provide, shallowRef } from 'vue'
import { openMenuKey } from './openMenu'

/**
 * For components inside a `FilterBar`. While any menu of the bar is open, a tap on the title of one of this component's
 * menus only closes the open menu. A second tap opens the tapped one.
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
