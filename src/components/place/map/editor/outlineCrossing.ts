import type { LonLat } from '@/utils/coordinates'
import { isInside } from '../engine/mapGeometry'

type Side = [LonLat, LonLat]

/** Returns on which side of a line a point lies, as 1 or -1; 0 if it lies on the line. */
const orientation = ([[ax, ay], [bx, by]]: Side, [x, y]: LonLat) =>
  Math.sign((bx - ax) * (y - ay) - (by - ay) * (x - ax))

const cross = (one: Side, other: Side) =>
  orientation(one, other[0]) * orientation(one, other[1]) < 0 &&
  orientation(other, one[0]) * orientation(other, one[1]) < 0

const sidesOf = (path: LonLat[]) => path.slice(1).map((point, index): Side => [path[index]!, point])

const closeRing = (ring: LonLat[]) => [...ring, ring[0]!]

/** Whether a path crosses itself. A closed path includes its last side. */
export function crossesItself(path: LonLat[], isClosed: boolean) {
  const sides = sidesOf(isClosed && path.length ? closeRing(path) : path)
  return sides.some((one, index) => sides.slice(index + 2).some((other) => cross(one, other)))
}

/**
 * Cuts a hole into a polygon. Returns undefined if the hole would reach outside, or split the polygon into parts, which
 * records can't store. Existing holes inside the new one become part of it.
 */
export function cutHole(rings: LonLat[][], hole: LonLat[]): LonLat[][] | undefined {
  const [outline = [], ...holes] = rings
  const holeSides = sidesOf(closeRing(hole))
  const crossesHole = (ring: LonLat[]) =>
    sidesOf(closeRing(ring)).some((one) => holeSides.some((other) => cross(one, other)))
  if (crossesItself(hole, true) || rings.some(crossesHole)) return undefined
  if (!hole.every((point) => isInside(point, outline))) return undefined
  if (holes.some((other) => isInside(hole[0]!, other))) return undefined
  return [outline, ...holes.filter((other) => !isInside(other[0]!, hole)), hole]
}
