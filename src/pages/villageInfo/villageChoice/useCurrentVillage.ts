import { computed, watch } from 'vue'
import { getVillage } from '@/api/village/villageCalls'
import { useRecord } from '@/components/page/useRecord'
import { useVillageStore } from '@/store/useVillageStore'

/** The village that a page was opened for, or else the one that the user opened last. */
export function useVillageId(given?: string) {
  const current = useVillageStore()
  const atFirst = given || current.villageInfo.id
  return computed(() => atFirst || current.villageInfo.id || '')
}

/** All that the platform knows of it. */
export function useVillage(id: () => string) {
  const village = useRecord(
    async () => {
      if (!id()) return { code: 200, data: null }
      return getVillage(id())
    },
    { once: true, of: id },
  )
  watch(id, village.load)
  return village
}
