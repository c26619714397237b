/** Position of the tree on the screen: `x` and `y` of its top left corner in px, and its scale. */
export interface View {
  x: number
  y: number
  scale: number
}

interface Point {
  x: number
  y: number
}

export interface Size {
  width: number
  height: number
}

export const startScale = 0.8
const mostScale = 1.5
/** Minimum part of the tree that stays on the screen, in px, so that users can't lose it. */
const remains = 80

const clamp = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(value, Math.max(least, most)))

/** Returns the initial scale for a root font size of `typeSize` px. */
export const readableScale = (typeSize: number) =>
  clamp((startScale * typeSize) / 16, startScale, mostScale)

/** Returns the minimum scale: it shows the whole tree and never exceeds the initial scale. */
export const leastScale = (tree: Size, screen: Size) =>
  Math.min(startScale, screen.width / tree.width, screen.height / tree.height) * 0.95

/** Limits a view so that part of the tree stays visible. */
export function hold({ x, y, scale }: View, tree: Size, screen: Size): View {
  return {
    x: clamp(x, remains - tree.width * scale, screen.width - remains),
    y: clamp(y, remains - tree.height * scale, screen.height - remains),
    scale,
  }
}

const middle = ([a, b = a]: Point[]): Point => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 })
const distance = ([a, b]: Point[]) => (b ? Math.hypot(a!.x - b.x, a!.y - b.y) : 1)

/** Returns the view after fingers have moved. One finger drags; two also zoom, around the point between them. */
export function fingersMoved(view: View, from: Point[], to: Point[], least: number): View {
  const before = middle(from)
  const after = middle(to)
  const scale = clamp((view.scale * distance(to)) / Math.max(distance(from), 1), least, mostScale)
  const growth = scale / view.scale
  return {
    x: after.x - (before.x - view.x) * growth,
    y: after.y - (before.y - view.y) * growth,
    scale,
  }
}

/**
 * Returns the tree's x position. The tree starts at the left edge of the screen. If the important person or the next
 * one would then be off the screen, the person is placed at `wanted` instead. `left` is the person's position in the
 * tree. All values in px.
 */
export function anchor(left: number, width: number, screenWidth: number, wanted: number) {
  return left + 2 * width <= screenWidth ? 0 : wanted - left
}
