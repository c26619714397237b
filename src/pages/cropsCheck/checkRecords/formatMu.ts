import { formatThousands } from '@/utils/displayFormats'

/** Formats an area in mu with two decimals; returns an empty string if it is missing or not a number. */
export function formatMu(area: number | string | null | undefined) {
  if (area === '' || area == null || Number.isNaN(Number(area))) return ''
  return String(formatThousands(Number(area).toFixed(2)))
}
