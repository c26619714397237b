/** Returns metres with two decimals. Empty for a device without a barometer, which reports 0 or null. */
export const altitudeOf = ({ altitude }: { altitude: number | null }) =>
  altitude ? altitude.toFixed(2) : ''

/** Returns a typed altitude with two decimals. Empty text stays empty. */
export function formatAltitude(text: string | number | undefined) {
  const trimmedText = String(text ?? '').trim()
  return trimmedText && Number.isFinite(Number(trimmedText))
    ? Number(trimmedText).toFixed(2)
    : trimmedText
}
