import type { LonLat } from './coordinates'

const earthRadius = 6378.137
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Kilometres between two points of one coordinate system, as the crow flies. */
export function kilometresBetween([lonA, latA]: LonLat, [lonB, latB]: LonLat) {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2
  const chord =
    half(latA, latB) + Math.cos(radians(latA)) * Math.cos(radians(latB)) * half(lonA, lonB)
  return 2 * Math.asin(Math.sqrt(chord)) * earthRadius
}

/** With one decimal, cut and not rounded; a whole number stays whole. */
export const kilometreText = (kilometres: number) =>
  String(Number(kilometres.toFixed(4))).replace(/(\.\d)\d+/, '$1')
