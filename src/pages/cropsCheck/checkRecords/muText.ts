import { withThousands } from '@/utils/displayFormats'

/** Mu as the check writes them, with two decimals; a missing area stays missing. */
export function mu(area: number | string | null | undefined) {
  if (area === '' || area == null || Number.isNaN(Number(area))) return ''
  return String(withThousands(Number(area).toFixed(2)))
}
