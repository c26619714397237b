/** A rectangle on the map in px; `x` and `y` are its upper left corner. */
interface Box {
  x: number
  y: number
  width: number
  height: number
}

const cellSize = 64
/** Exceeds the number of rows at the maximum zoom. */
const rowsPerColumn = 2 ** 24

const overlap = (one: Box, other: Box) =>
  one.x < other.x + other.width &&
  other.x < one.x + one.width &&
  one.y < other.y + other.height &&
  other.y < one.y + one.height

/** Finds overlapping rectangles, fast enough for thousands of them. */
export class CollisionGrid {
  private readonly cells = new Map<number, Set<Box>>()

  add(box: Box) {
    for (const key of this.keysOf(box)) {
      const held = this.cells.get(key) ?? new Set()
      this.cells.set(key, held.add(box))
    }
  }

  /** Whether at least `least` rectangles overlap this one. */
  holds(box: Box, least: number) {
    const found = new Set<Box>()
    for (const key of this.keysOf(box))
      for (const other of this.cells.get(key) ?? [])
        if (overlap(box, other) && found.add(other).size >= least) return true
    return false
  }

  /** Adds a rectangle if its place is still free, and returns whether it was. */
  take(box: Box) {
    const isFree = !this.holds(box, 1)
    if (isFree) this.add(box)
    return isFree
  }

  private *keysOf({ x, y, width, height }: Box) {
    for (let column = Math.floor(x / cellSize); column * cellSize <= x + width; column++)
      for (let row = Math.floor(y / cellSize); row * cellSize <= y + height; row++)
        yield column * rowsPerColumn + row
  }
}
