import { computed, watch } from 'vue'
import { getVillageMessageId } from '@/api/villages'
import { useRecord } from '@/components/record'
import { useVillageStore } from '@/store/village'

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
      return getVillageMessageId(id())
    },
    { once: true },
  )
  watch(id, village.retry)
  return village
}
