import type { InjectionKey, Ref } from 'vue'

/** Injection key for the id of the open menu in a `FilterBar`. Only one menu can be open. */
export const openMenuKey: InjectionKey<Ref<symbol | undefined>> = Symbol('open menu')
