import type { DictItem } from '@/api/platform/dictionary'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import { areaText } from '@/components/market/trading/projectCardTexts'

/** The land types, from the dictionary "品种". */
export const landTypesOf = (varieties: DictItem[] | undefined) =>
  varieties?.find(({ label }) => label === '农村承包土地经营权')?.children ?? []

/** Returns a listing's land type, area and price. A missing type name comes from `landTypes`. */
export function listingFacts(listing: Partial<VillageListing>, landTypes: DictItem[]) {
  const { twolxText, twolx, gpdj, tdjydwText } = listing
  return {
    land: twolxText || (landTypes.find(({ id }) => id === String(twolx))?.label ?? ''),
    area: areaText(listing as VillageListing) || '0亩',
    price: gpdj,
    unit: gpdj === '面议' ? '' : tdjydwText,
  }
}
