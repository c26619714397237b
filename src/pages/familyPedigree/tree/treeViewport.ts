/** Where the tree lies on the screen: `x` and `y` of its corner in px, and its size. */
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
/** So much of the tree always stays on the screen: nobody loses it. */
const remains = 80

const clamp = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(value, Math.max(least, most)))

/** How large the people stand at first, for whoever has a letter of `typeSize` px. */
export const readableScale = (typeSize: number) =>
  clamp((startScale * typeSize) / 16, startScale, mostScale)

/** Small enough to show the whole tree, and never larger than at the start. */
export const leastScale = (tree: Size, screen: Size) =>
  Math.min(startScale, screen.width / tree.width, screen.height / tree.height) * 0.95

/** Keeps a part of the tree in sight. */
export function hold({ x, y, scale }: View, tree: Size, screen: Size): View {
  return {
    x: clamp(x, remains - tree.width * scale, screen.width - remains),
    y: clamp(y, remains - tree.height * scale, screen.height - remains),
    scale,
  }
}

const middle = ([a, b = a]: Point[]): Point => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 })
const distance = ([a, b]: Point[]) => (b ? Math.hypot(a!.x - b.x, a!.y - b.y) : 1)

/** One finger drags; two also change the size, and what lay between them stays between them. */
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
 * The tree's left edge stands at the screen's; where that would push the person who matters, or whoever
 * stands beside him, off the screen, he stays at `wanted` instead. `left` is his place in the tree, all in px.
 */
export function anchor(left: number, width: number, screenWidth: number, wanted: number) {
  return left + 2 * width <= screenWidth ? 0 : wanted - left
}
