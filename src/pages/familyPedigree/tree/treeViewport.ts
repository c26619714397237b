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

/** Initial scale with the normal font size. */
export const defaultScale = 0.8
const maxScale = 1.5
/** Minimum part of the tree that stays on the screen, in px, so that users can't lose it. */
const minVisiblePx = 80

const clamp = (value: number, min: number, max: number) =>
  Math.max(min, Math.min(value, Math.max(min, max)))

/** Returns the initial scale. A root font size above the normal 16 px increases it, up to the maximum scale. */
export const getInitialScale = (fontSizePx: number) =>
  clamp((defaultScale * fontSizePx) / 16, defaultScale, maxScale)

/** Returns the minimum scale: small enough to show the whole tree, and always below the default scale. */
export const getMinScale = (tree: Size, screen: Size) =>
  Math.min(defaultScale, screen.width / tree.width, screen.height / tree.height) * 0.95

/** Limits a view so that part of the tree stays visible. */
export function clampView({ x, y, scale }: View, tree: Size, screen: Size): View {
  return {
    x: clamp(x, minVisiblePx - tree.width * scale, screen.width - minVisiblePx),
    y: clamp(y, minVisiblePx - tree.height * scale, screen.height - minVisiblePx),
    scale,
  }
}

const getMiddle = ([a, b = a]: Point[]): Point => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 })
const getDistance = ([a, b]: Point[]) => (b ? Math.hypot(a!.x - b.x, a!.y - b.y) : 1)

/** Returns the view after fingers have moved. One finger drags; two also zoom, around the point between them. */
export function applyGesture(view: View, from: Point[], to: Point[], minScale: number): View {
  const before = getMiddle(from)
  const after = getMiddle(to)
  const scale = clamp(
    (view.scale * getDistance(to)) / Math.max(getDistance(from), 1),
    minScale,
    maxScale,
  )
  const zoomFactor = scale / view.scale
  return {
    x: after.x - (before.x - view.x) * zoomFactor,
    y: after.y - (before.y - view.y) * zoomFactor,
    scale,
  }
}

/**
 * Returns the tree's x position that shows a certain person: 0, which shows the tree's left edge, if this person and
 * one more to the right then fit on the screen; otherwise the position that moves the person to `wantedX`. `personX` is
 * the person's position in the tree. All values are in px.
 */
export function getTreeX(
  personX: number,
  personWidth: number,
  screenWidth: number,
  wantedX: number,
) {
  return personX + 2 * personWidth <= screenWidth ? 0 : wantedX - personX
}

/**
 * Returns the tree's y position closest to `treeY` that shows a certain person's whole card. `personY` is the card's
 * position in the tree. All values are in px.
 */
export const getTreeY = (
  treeY: number,
  personY: number,
  personHeight: number,
  screenHeight: number,
) => clamp(treeY, -personY, screenHeight - personHeight - personY)
