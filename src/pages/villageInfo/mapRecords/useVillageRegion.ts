import { computed } from 'vue'
import { getLowerRegions } from '@/api/place/regionCalls'
import { useRecord } from '@/components/page/useRecord'
import type { VillageRecord } from '@/store/useVillageStore'

/** Loads the region in which a village's records are saved. If the request fails, they can still be saved. */
export function useVillageRegion({ codeList }: Pick<VillageRecord, 'codeList'>) {
  const regionCodes = (codeList ?? []).map(String)
  const [parentCode, regionCode] = regionCodes.slice(-2)
  const { record, state } = useRecord(async () => {
    if (!regionCode) return { code: 200, data: null }
    const { code, data } = await getLowerRegions({ code: parentCode })
    return { code, data: data?.find((region) => region.code === regionCode) ?? null }
  })
  return computed(() => {
    // Drops the code only if the response doesn't contain it: a record saved without a code can't be found again.
    const isCodeValid = !!regionCode && state.value !== 'missing'
    return {
      code: isCodeValid ? regionCode : undefined,
      name: record.value?.fullname ?? '',
      /** Codes of province, city and county. */
      upperCodes: isCodeValid ? regionCodes.slice(0, 3) : undefined,
    }
  })
}
