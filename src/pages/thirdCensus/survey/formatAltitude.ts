/** Returns a position's altitude in metres with two decimals; empty if the device reports 0 or null. */
export const altitudeOf = ({ altitude }: { altitude: number | null }) =>
  altitude ? altitude.toFixed(2) : ''

/** Formats a typed altitude with two decimals. A text that isn't a number is only trimmed. */
export function formatAltitude(text: string | number | undefined) {
  const trimmedText = String(text ?? '').trim()
  return trimmedText && Number.isFinite(Number(trimmedText))
    ? Number(trimmedText).toFixed(2)
    : trimmedText
}
