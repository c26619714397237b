/** Returns metres with two decimals. Empty for a device without a barometer, which reports 0 or null. */
export const altitudeOf = ({ altitude }: { altitude: number | null }) =>
  altitude ? altitude.toFixed(2) : ''

/** Returns a typed altitude with two decimals. Empty text stays empty. */
export function typedAltitude(text: string | number | undefined) {
  const typed = String(text ?? '').trim()
  return typed && Number.isFinite(Number(typed)) ? Number(typed).toFixed(2) : typed
}
