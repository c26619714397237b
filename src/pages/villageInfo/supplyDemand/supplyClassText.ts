import type { SupplyClass } from '@/api/village/villagePostCalls'
import { readRecord } from '@/app/pageLink'

/** The class of a post as people read it, such as "农产品/蔬菜"; nothing for a text that holds none. */
export function supplyClassText(text: string | null | undefined) {
  const { firstLabel, secondLabel } = readRecord<Partial<SupplyClass>>(text) ?? {}
  return [firstLabel, secondLabel].filter(Boolean).join('/')
}
