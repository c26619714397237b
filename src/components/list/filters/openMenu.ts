import type { InjectionKey, Ref } from 'vue'

/** Which menu of a filter bar is open: one at a time. */
export const openMenuKey: InjectionKey<Ref<symbol | undefined>> = Symbol('open menu')
