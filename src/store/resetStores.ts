import { useBackHomeStore } from './useBackHomeStore'
import { useBusinessStore } from './useBusinessStore'
import { useCacheStore } from './useCacheStore'
import { useUserStore } from './useUserStore'
import { useVillageStore } from './useVillageStore'

/** Resets all stores, so that the next user doesn't see the previous user's records, lists and choices. */
export function resetStores() {
  const stores = [useUserStore, useVillageStore, useBusinessStore, useBackHomeStore, useCacheStore]
  for (const store of stores) store().$reset()
}
