/** Number of leading digits that identify a province, city, county, town and village in a 14-digit region code. */
const levelLengths = [2, 4, 6, 9, 12]

/** Shortens a region code to the length of its level: "43000000000000" becomes "43". */
export function shortenRegionCode(code: string | null | undefined) {
  const significantDigits = (code ?? '').replace(/0+$/, '')
  if (!significantDigits) return ''
  const length = levelLengths.find((level) => level >= significantDigits.length) ?? 0
  return significantDigits.padEnd(length, '0')
}
