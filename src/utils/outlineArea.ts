import type { LonLat } from './coordinates'

const earthRadius = 6378137
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Returns the area inside a ring on the earth's surface, in square metres. The ring may be open or closed. */
export function squareMetres(ring: LonLat[]) {
  const twice = ring.reduce((sum, [, latitude], index) => {
    const before = ring.at(index - 1)!
    const after = ring[(index + 1) % ring.length]!
    return sum + radians(after[0] - before[0]) * Math.sin(radians(latitude))
  }, 0)
  return (Math.abs(twice) * earthRadius ** 2) / 2
}

/** Returns the area in mu, as plots store it. */
export const muText = (ring: LonLat[]) => (squareMetres(ring) * 0.0015).toFixed(2)
