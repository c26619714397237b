import { computed } from 'vue'
import { getVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'
import { useVillageStore, type VillageRecord } from '@/store/useVillageStore'

/** Returns the id of the village that a page was opened for, or else of the one whose home page was opened last. */
export function useVillageId(pageVillageId?: string) {
  const villageStore = useVillageStore()
  const initialId = pageVillageId || villageStore.villageInfo.id
  return computed(() => initialId || villageStore.villageInfo.id || '')
}

/**
 * Loads a village's full record. `allowStored`: uses the record in the store if it is this village's. `isEdited`: see
 * `useRecord`.
 */
export function useVillage(id: () => string, { allowStored = false, isEdited = false } = {}) {
  const villageStore = useVillageStore()
  return useRecord(
    async () => {
      const { villageInfo } = villageStore
      if (!id()) return { code: 200, data: null }
      if (allowStored && villageInfo.id === id())
        return { code: 200, data: villageInfo as VillageRecord }
      return getVillage(id())
    },
    { recordKey: id, isEdited },
  )
}
