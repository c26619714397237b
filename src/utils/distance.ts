import type { LonLat } from './coordinates'

const earthRadius = 6378.137
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Returns the straight distance in kilometres between two points of the same coordinate system. */
export function kilometresBetween([lonA, latA]: LonLat, [lonB, latB]: LonLat) {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2
  const chord =
    half(latA, latB) + Math.cos(radians(latA)) * Math.cos(radians(latB)) * half(lonA, lonB)
  return 2 * Math.asin(Math.sqrt(chord)) * earthRadius
}

/** Formats kilometres with one decimal, truncated instead of rounded. A whole number gets no decimals. */
export const kilometreText = (kilometres: number) =>
  String(Number(kilometres.toFixed(4))).replace(/(\.\d)\d+/, '$1')
