import { useBackHomeStore } from './backHome'
import { useBusinessStore } from './business'
import { useCacheStore } from './cache'
import { useUserStore } from './user'
import { useVillageStore } from './village'

/** The one store, as templates know it: the root getters, and the modules by name. */
export const store = {
  get getters() {
    const user = useUserStore()
    return {
      ...user.$state,
      getMyExpertCollect: user.MyExpertCollect,
      getMyNewsCollect: user.MyNewsCollect,
      TreeList: user.memberTreeList,
    }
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
