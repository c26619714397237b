import type { SupplyClass } from '@/api/village/villagePostCalls'

/** The class of a post as people read it, such as "农产品/蔬菜"; nothing for a text that holds none. */
export function supplyClassText(text: string | null | undefined) {
  try {
    const { firstLabel, secondLabel } = JSON.parse(text || '{}') as Partial<SupplyClass>
    return [firstLabel, secondLabel].filter(Boolean).join('/')
  } catch {
    return ''
  }
}
