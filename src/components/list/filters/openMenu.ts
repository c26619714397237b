import type { InjectionKey, Ref } from 'vue'

/** Key of the open menu of a filter bar: only one can be open. */
export const openMenuKey: InjectionKey<Ref<symbol | undefined>> = Symbol('open menu')
