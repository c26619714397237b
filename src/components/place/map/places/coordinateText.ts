import type { Degrees } from '../mapRecords'

/**
 * Formats a coordinate for display. Truncated to six decimals, not rounded, so that it never shows a different
 * location.
 */
export function coordinateText(value: Degrees | null | undefined) {
  if (!Number(value)) return '-'
  const [whole = '', decimals] = String(value).split('.')
  return `${whole}.${decimals?.slice(0, 6) ?? '000000'}`
}
