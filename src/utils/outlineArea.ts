import type { LonLat } from './coordinates'

const earthRadiusMetres = 6378137
const toRadians = (degrees: number) => (degrees * Math.PI) / 180

/** Returns the area inside a ring on the earth's surface. The ring's last point may repeat the first one. */
export function getAreaInSquareMetres(ring: LonLat[]) {
  const doubledArea = ring.reduce((sum, [, latitude], index) => {
    const previousPoint = ring.at(index - 1)!
    const nextPoint = ring[(index + 1) % ring.length]!
    return sum + toRadians(nextPoint[0] - previousPoint[0]) * Math.sin(toRadians(latitude))
  }, 0)
  return (Math.abs(doubledArea) * earthRadiusMetres ** 2) / 2
}

/** Returns the area in mu as a string with two decimals, as plots store it. */
export const getAreaInMu = (ring: LonLat[]) => (getAreaInSquareMetres(ring) * 0.0015).toFixed(2)
