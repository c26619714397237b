import { useBackHomeStore } from './useBackHomeStore'
import { useBusinessStore } from './useBusinessStore'
import { useCacheStore } from './useCacheStore'
import { useUserStore } from './useUserStore'
import { useVillageStore } from './useVillageStore'

/** All stores by name, for templates outside the app (`$store`). `getters` is the user store. */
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
