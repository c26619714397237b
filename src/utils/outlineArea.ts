import type { LonLat } from './coordinates'

const earthRadius = 6378137
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Square metres on the earth's surface inside a ring, closed or not. */
export function squareMetres(ring: LonLat[]) {
  const twice = ring.reduce((sum, [, latitude], index) => {
    const before = ring.at(index - 1)!
    const after = ring[(index + 1) % ring.length]!
    return sum + radians(after[0] - before[0]) * Math.sin(radians(latitude))
  }, 0)
  return (Math.abs(twice) * earthRadius ** 2) / 2
}

/** An area in mu, as plots store it. */
export const muText = (ring: LonLat[]) => (squareMetres(ring) * 0.0015).toFixed(2)
