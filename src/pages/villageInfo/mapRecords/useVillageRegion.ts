import { computed } from 'vue'
import { getNextByCodeList } from '@/api/base'
import { useRecord } from '@/components/record'
import { useVillageStore } from '@/store/village'

/** The region of the current village, as its records name it. Without it they are saved all the same. */
export function useVillageRegion() {
  const path = useVillageStore().villageInfo.codeList ?? []
  const [above, own] = path.slice(-2)
  const { record, state } = useRecord(
    async () => {
      if (!own) return { code: 200, data: null }
      const { code, data } = await getNextByCodeList({ code: above })
      return { code, data: data?.find((region) => region.code === own) ?? null }
    },
    { once: true },
  )
  return computed(() => {
    // A lost answer says nothing against the code, and a record without one is never found again.
    const isKnown = !!record.value || (!!own && state.value === 'failed')
    return {
      code: isKnown ? own : undefined,
      name: record.value?.fullname ?? '',
      /** Codes of province, city and county. */
      upper: isKnown ? path.slice(0, 3) : undefined,
    }
  })
}
