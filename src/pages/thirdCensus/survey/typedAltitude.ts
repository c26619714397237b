/** Metres with two decimals. A device without a barometer tells 0, or nothing. */
export const altitudeOf = ({ altitude }: { altitude: number | null }) =>
  altitude ? altitude.toFixed(2) : ''

/** What was typed, in the same form; a blank stays blank. */
export function typedAltitude(text: string | number | undefined) {
  const typed = String(text ?? '').trim()
  return typed && Number.isFinite(Number(typed)) ? Number(typed).toFixed(2) : typed
}
