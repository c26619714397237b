export interface Size {
  width: number
  height: number
}

/** Distances between the edges of the crop box and those of the picture, in px. */
export interface Insets {
  left: number
  right: number
  top: number
  bottom: number
}

/** Part of the crop box that the user drags: the whole box, the bottom right corner, or an edge. */
export type Grip = 'box' | 'corner' | 'left' | 'right' | 'top' | 'bottom'

/** Maximum distance between a touch and the edge that it drags, in px. */
const touchTolerancePx = 22

const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(value, max))

/** Returns the size and position at which the picture is as large as possible above the hint and the buttons. */
export function fitPicture(area: Size, picture: Size) {
  const aspectRatio = picture.width / picture.height
  const width = Math.min(area.width - 10, (area.height - 133) * aspectRatio)
  const height = width / aspectRatio
  return {
    width,
    height,
    left: Math.ceil((area.width - width) / 2),
    top: (area.height - 70 - height) / 2,
  }
}

/**
 * Returns the insets of the largest centred crop box with this aspect ratio (width / height). Without an aspect ratio,
 * the box covers the whole picture.
 */
export function getInitialInsets(picture: Size, aspectRatio?: number): Insets {
  if (!aspectRatio) return { left: 0, right: 0, top: 0, bottom: 0 }
  const horizontalInset = Math.max(0, (picture.width - picture.height * aspectRatio) / 2)
  const verticalInset = Math.max(0, (picture.height - picture.width / aspectRatio) / 2)
  return {
    left: horizontalInset,
    right: horizontalInset,
    top: verticalInset,
    bottom: verticalInset,
  }
}

/** Returns the part of the crop box that a touch at this point drags; undefined if it drags nothing. */
export function findGrip(
  x: number,
  y: number,
  picture: Size,
  insets: Insets,
  hasFixedRatio: boolean,
) {
  const width = picture.width - insets.left - insets.right
  const height = picture.height - insets.top - insets.bottom
  const fromLeft = x - insets.left
  const fromTop = y - insets.top
  // Inside a small box, the edges react only to closer touches, so that the box itself can still be dragged.
  const isNearEdge = (outside: number, length: number) =>
    outside <= touchTolerancePx && -outside <= Math.min(touchTolerancePx, length / 3)
  const isWithinWidth = fromLeft >= -touchTolerancePx && fromLeft <= width + touchTolerancePx
  const isWithinHeight = fromTop >= -touchTolerancePx && fromTop <= height + touchTolerancePx
  if (!isWithinWidth || !isWithinHeight) return undefined

  const isAtRight = isNearEdge(fromLeft - width, width)
  const isAtBottom = isNearEdge(fromTop - height, height)
  if (isAtRight && isAtBottom) return 'corner'
  if (!hasFixedRatio) {
    if (isAtRight) return 'right'
    if (isAtBottom) return 'bottom'
    if (isNearEdge(-fromLeft, width)) return 'left'
    if (isNearEdge(-fromTop, height)) return 'top'
  }
  const isInside = fromLeft >= 0 && fromLeft <= width && fromTop >= 0 && fromTop <= height
  return isInside ? 'box' : undefined
}

/** Moves the whole box; it keeps its size and stays inside the picture. */
export function moveBox({ left, right, top, bottom }: Insets, dx: number, dy: number): Insets {
  const x = clamp(dx, -left, right)
  const y = clamp(dy, -top, bottom)
  return { left: left + x, right: right - x, top: top + y, bottom: bottom - y }
}

/** Moves one edge, or the bottom right corner. `dx` and `dy` are measured from the start of the drag. */
export function dragEdges(
  grip: Exclude<Grip, 'box'>,
  start: Insets,
  dx: number,
  dy: number,
  { width, height }: Size,
): Insets {
  const insets = { ...start }
  if (grip === 'left') insets.left = clamp(start.left + dx, 0, width - start.right)
  if (grip === 'top') insets.top = clamp(start.top + dy, 0, height - start.bottom)
  if (grip === 'right' || grip === 'corner')
    insets.right = clamp(start.right - dx, 0, width - start.left)
  if (grip === 'bottom' || grip === 'corner')
    insets.bottom = clamp(start.bottom - dy, 0, height - start.top)
  return insets
}

/** Resizes a crop box with a fixed aspect ratio by its bottom right corner. Only horizontal movement counts. */
export function dragFixedRatioCorner(
  start: Insets,
  current: Insets,
  dx: number,
  { height }: Size,
  aspectRatio: number,
): Insets {
  // Once the box has reached the bottom of the picture, the corner stays there until the next drag.
  if (current.bottom === 0 && start.bottom > 0) return current
  const maxGrowth = Math.min(start.bottom, start.right / aspectRatio)
  const growth = clamp(dx / aspectRatio, start.top + start.bottom - height, maxGrowth)
  return {
    ...start,
    right: Math.max(0, start.right - growth * aspectRatio),
    bottom: start.bottom - growth,
  }
}
