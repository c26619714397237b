/** Number of digits for province, city, county, town and village in a region code of 14 digits. */
const levelLengths = [2, 4, 6, 9, 12]

/** Shortens a region code to the length of its level: "43000000000000" becomes "43". */
export function shortRegionCode(code: string | null | undefined) {
  const significant = (code ?? '').replace(/0+$/, '')
  if (!significant) return ''
  const length = levelLengths.find((level) => level >= significant.length) ?? 0
  return significant.padEnd(length, '0')
}
