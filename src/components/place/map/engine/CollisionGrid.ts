/** A rectangle on the map in px; `x` and `y` are its upper left corner. */
interface Box {
  x: number
  y: number
  width: number
  height: number
}

const cellSizePx = 64
/** As many as the map has at the maximum zoom, 22, so that each cell has its own key. */
const rowsPerColumn = 2 ** 24

const doOverlap = (one: Box, other: Box) =>
  one.x < other.x + other.width &&
  other.x < one.x + one.width &&
  one.y < other.y + other.height &&
  other.y < one.y + one.height

/** Finds overlapping rectangles, fast enough for thousands of them. */
export class CollisionGrid {
  private readonly cells = new Map<number, Set<Box>>()

  add(box: Box) {
    for (const key of this.keysOf(box)) {
      const cellBoxes = this.cells.get(key) ?? new Set()
      this.cells.set(key, cellBoxes.add(box))
    }
  }

  /** Whether at least `minCount` rectangles overlap this one. */
  hasOverlaps(box: Box, minCount: number) {
    const overlappingBoxes = new Set<Box>()
    for (const key of this.keysOf(box))
      for (const other of this.cells.get(key) ?? [])
        if (doOverlap(box, other) && overlappingBoxes.add(other).size >= minCount) return true
    return false
  }

  /** Adds a rectangle unless it overlaps another one. Returns whether it was added. */
  addIfFree(box: Box) {
    const isFree = !this.hasOverlaps(box, 1)
    if (isFree) this.add(box)
    return isFree
  }

  private *keysOf({ x, y, width, height }: Box) {
    for (let column = Math.floor(x / cellSizePx); column * cellSizePx <= x + width; column++)
      for (let row = Math.floor(y / cellSizePx); row * cellSizePx <= y + height; row++)
        yield column * rowsPerColumn + row
  }
}
