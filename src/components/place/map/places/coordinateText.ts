import type { Degrees } from '../mapRecords'

/** A coordinate for reading: cut after the sixth decimal, never rounded to another place. */
export function coordinateText(value: Degrees | null | undefined) {
  if (!Number(value)) return '-'
  const [whole = '', decimals] = String(value).split('.')
  return `${whole}.${decimals?.slice(0, 6) ?? '000000'}`
}
