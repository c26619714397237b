import { useBackHomeStore } from './useBackHomeStore'
import { useBusinessStore } from './useBusinessStore'
import { useCacheStore } from './useCacheStore'
import { useUserStore } from './useUserStore'
import { useVillageStore } from './useVillageStore'

const modules = {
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

type Members = Record<string, unknown>

/** Returns a store and the name of its member, from a name such as "user/getLocation". The default is the user store. */
function parseMemberName(name: string) {
  const [member = '', moduleName = 'user'] = name.split('/').reverse()
  return { store: modules[moduleName as keyof typeof modules] as unknown as Members, member }
}

function runAction(name: string, payload?: unknown) {
  const { store, member } = parseMemberName(name)
  return (store[member] as (payload: unknown) => unknown)(payload)
}

/** All stores by name, for templates and scripts outside the app (`$store`). */
export const store = Object.assign(modules, {
  state: modules,
  getters: new Proxy({} as ReturnType<typeof useUserStore> & Members, {
    get(_, name: string) {
      const { store, member } = parseMemberName(name)
      return store[member]
    },
  }),
  commit: (name: string, payload?: unknown) => void runAction(name, payload),
  dispatch: async (name: string, payload?: unknown) => runAction(name, payload),
})
