import { useBackHomeStore } from './useBackHomeStore'
import { useBusinessStore } from './useBusinessStore'
import { useCacheStore } from './useCacheStore'
import { useUserStore } from './useUserStore'
import { useVillageStore } from './useVillageStore'

/** Empties all that pages share: records, lists and choices of the user before are nobody else's business. */
export function forgetRecords() {
  const stores = [useUserStore, useVillageStore, useBusinessStore, useBackHomeStore, useCacheStore]
  for (const store of stores) store().$reset()
}
