import type { LonLat } from '@/utils/coordinates'
import { isInside } from '../engine/mapGeometry'

type Side = [LonLat, LonLat]

/** Returns on which side of a line a point lies, as 1 or -1; 0 if it lies on the line. */
const getOrientation = ([[ax, ay], [bx, by]]: Side, [x, y]: LonLat) =>
  Math.sign((bx - ax) * (y - ay) - (by - ay) * (x - ax))

const doCross = (one: Side, other: Side) =>
  getOrientation(one, other[0]) * getOrientation(one, other[1]) < 0 &&
  getOrientation(other, one[0]) * getOrientation(other, one[1]) < 0

const sidesOf = (path: LonLat[]) => path.slice(1).map((point, index): Side => [path[index]!, point])

const closeRing = (ring: LonLat[]) => [...ring, ring[0]!]

/** Whether a path crosses itself. If `isClosed`, the side from the last point to the first one counts, too. */
export function crossesItself(path: LonLat[], isClosed: boolean) {
  const sides = sidesOf(isClosed && path.length ? closeRing(path) : path)
  return sides.some((one, index) => sides.slice(index + 2).some((other) => doCross(one, other)))
}

/**
 * Returns the rings of a polygon with a new hole. Holes inside the new one are removed. Returns undefined if the hole
 * crosses itself, isn't completely inside, or would split the polygon into parts, which records can't store.
 */
export function cutHole(rings: LonLat[][], hole: LonLat[]): LonLat[][] | undefined {
  const [outline = [], ...holes] = rings
  const holeSides = sidesOf(closeRing(hole))
  const crossesHole = (ring: LonLat[]) =>
    sidesOf(closeRing(ring)).some((one) => holeSides.some((other) => doCross(one, other)))
  if (crossesItself(hole, true) || rings.some(crossesHole)) return undefined
  if (!hole.every((point) => isInside(point, outline))) return undefined
  if (holes.some((other) => isInside(hole[0]!, other))) return undefined
  return [outline, ...holes.filter((other) => !isInside(other[0]!, hole)), hole]
}
