import type { SupplyClass } from '@/api/village/villagePostCalls'
import { readRecord } from '@/app/pageLink'

/** Returns the class of a post, such as "农产品/蔬菜"; empty if the text contains none. */
export function supplyClassText(text: string | null | undefined) {
  const { firstLabel, secondLabel } = readRecord<Partial<SupplyClass>>(text) ?? {}
  return [firstLabel, secondLabel].filter(Boolean).join('/')
}
