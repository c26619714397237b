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
const maxScale = 1.5
/** Minimum part of the tree that stays on the screen, in px, so that users can't lose it. */
const minVisiblePx = 80

const clamp = (value: number, min: number, max: number) =>
  Math.max(min, Math.min(value, Math.max(min, max)))

/** Returns the initial scale for a root font size of `typeSize` px. */
export const getInitialScale = (typeSize: number) =>
  clamp((startScale * typeSize) / 16, startScale, maxScale)

/** Returns the minimum scale: it shows the whole tree and never exceeds the initial scale. */
export const getMinScale = (tree: Size, screen: Size) =>
  Math.min(startScale, screen.width / tree.width, screen.height / tree.height) * 0.95

/** Limits a view so that part of the tree stays visible. */
export function clampView({ x, y, scale }: View, tree: Size, screen: Size): View {
  return {
    x: clamp(x, minVisiblePx - tree.width * scale, screen.width - minVisiblePx),
    y: clamp(y, minVisiblePx - tree.height * scale, screen.height - minVisiblePx),
    scale,
  }
}

const middle = ([a, b = a]: Point[]): Point => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 })
const distance = ([a, b]: Point[]) => (b ? Math.hypot(a!.x - b.x, a!.y - b.y) : 1)

/** Returns the view after fingers have moved. One finger drags; two also zoom, around the point between them. */
export function applyGesture(view: View, from: Point[], to: Point[], minScale: number): View {
  const before = middle(from)
  const after = middle(to)
  const scale = clamp((view.scale * distance(to)) / Math.max(distance(from), 1), minScale, maxScale)
  const zoomFactor = scale / view.scale
  return {
    x: after.x - (before.x - view.x) * zoomFactor,
    y: after.y - (before.y - view.y) * zoomFactor,
    scale,
  }
}

/**
 * Returns the tree's x position: 0 (left edge) if the important person and the next one fit on the screen, otherwise
 * the value that places the person at `wanted`. `left` is the person's position in the tree. All values in px.
 */
export function getTreeX(left: number, width: number, screenWidth: number, wanted: number) {
  return left + 2 * width <= screenWidth ? 0 : wanted - left
}
