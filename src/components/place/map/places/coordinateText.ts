import type { Degrees } from '../mapRecords'

/** Formats a coordinate for display. It is cut after six decimals, as rounding would name another place. */
export function coordinateText(value: Degrees | null | undefined) {
  if (!Number(value)) return '-'
  const [whole = '', decimals] = String(value).split('.')
  return `${whole}.${decimals?.slice(0, 6) ?? '000000'}`
}
