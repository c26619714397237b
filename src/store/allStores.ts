import { useBackHomeStore } from './useBackHomeStore'
import { useBusinessStore } from './useBusinessStore'
import { useCacheStore } from './useCacheStore'
import { useUserStore } from './useUserStore'
import { useVillageStore } from './useVillageStore'

/** The one store, as templates know it: the modules by name. The root getters are those of `user`. */
export const store = {
  get getters() {
    return useUserStore()
  },
  get user() {
    return useUserStore()
  },
  get cache() {
    return useCacheStore()
  },
  get village() {
    return useVillageStore()
  },
  get business() {
    return useBusinessStore()
  },
  get backHome() {
    return useBackHomeStore()
  },
}
