import type { Degrees } from '../mapRecords'

/** Formats a coordinate for display. Truncated to six decimals, not rounded, so that all digits are the stored ones. */
export function formatCoordinate(value: Degrees | null | undefined) {
  if (!Number(value)) return '-'
  const [whole = '', decimals] = String(value).split('.')
  return `${whole}.${decimals?.slice(0, 6) ?? '000000'}`
}
