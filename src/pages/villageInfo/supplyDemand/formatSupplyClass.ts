import type { SupplyClass } from '@/api/village/villagePostCalls'
import { readRecord } from '@/app/pageLink'

/** Returns a post's class for display, such as "农产品/蔬菜". `text`: a `SupplyClass` as JSON; may be empty. */
export function formatSupplyClass(text: string | null | undefined) {
  const { firstLabel, secondLabel } = readRecord<Partial<SupplyClass>>(text) ?? {}
  return [firstLabel, secondLabel].filter(Boolean).join('/')
}
