import type { DictItem } from '@/api/platform/dictionary'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import { getAreaText } from '@/components/market/trading/projectCardTexts'
import { getListingPrice } from '@/components/market/trading/projectListing'

/** Returns the land types from the entries of the dictionary "品种". */
export const landTypesOf = (varieties: DictItem[] | undefined) =>
  varieties?.find(({ label }) => label === '农村承包土地经营权')?.children ?? []

/** Returns a listing's land type, area and price. If the listing has only the id of its type, looks up the name. */
export function getListingFacts(listing: Partial<VillageListing>, landTypes: DictItem[]) {
  const { twolxText, twolx } = listing
  return {
    land: twolxText || (landTypes.find(({ id }) => id === String(twolx))?.label ?? ''),
    area: getAreaText(listing as VillageListing) || '0亩',
    ...getListingPrice(listing),
  }
}
