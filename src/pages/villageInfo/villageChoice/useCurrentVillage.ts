import { computed, watch } from 'vue'
import { getVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'
import { useVillageStore, type VillageRecord } from '@/store/useVillageStore'

/** Returns the id of the village that a page was opened for, or else of the one opened last. */
export function useVillageId(pageVillageId?: string) {
  const current = useVillageStore()
  const initialId = pageVillageId || current.villageInfo.id
  return computed(() => initialId || current.villageInfo.id || '')
}

/** Loads the full record of a village. `atHand`: the current village's record in the store is enough. */
export function useVillage(id: () => string, { atHand: allowStored = false } = {}) {
  const current = useVillageStore()
  const village = useRecord(
    async () => {
      const { villageInfo } = current
      if (!id()) return { code: 200, data: null }
      if (allowStored && villageInfo.id === id())
        return { code: 200, data: villageInfo as VillageRecord }
      return getVillage(id())
    },
    { of: id },
  )
  watch(id, village.load)
  return village
}
