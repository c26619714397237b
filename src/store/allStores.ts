import { useBackHomeStore } from './backHome'
import { useBusinessStore } from './business'
import { useCacheStore } from './cache'
import { useUserStore } from './user'
import { useVillageStore } from './village'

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
