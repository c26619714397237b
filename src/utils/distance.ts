import type { LonLat } from './coordinates'

const earthRadiusKm = 6378.137
const toRadians = (degrees: number) => (degrees * Math.PI) / 180

/** Returns the distance in a straight line between two points of the same coordinate system. */
export function getKilometresBetween([lonA, latA]: LonLat, [lonB, latB]: LonLat) {
  const haversine = (from: number, to: number) => Math.sin(toRadians(to - from) / 2) ** 2
  const chord =
    haversine(latA, latB) +
    Math.cos(toRadians(latA)) * Math.cos(toRadians(latB)) * haversine(lonA, lonB)
  return 2 * Math.asin(Math.sqrt(chord)) * earthRadiusKm
}

/** Formats kilometres, rounded to 0.1 m and then truncated to one decimal. A whole number gets no decimals. */
export const formatKilometres = (kilometres: number) =>
  String(Number(kilometres.toFixed(4))).replace(/(\.\d)\d+/, '$1')
