import { type PlacedCard, sizes, type TreeLayout } from './clanTreeLayout'
import type { Size, View } from './treeViewport'

/** Rectangular part of the drawing, in drawing units. */
export interface Part {
  left: number
  top: number
  right: number
  bottom: number
}

/** Minimum scale at which faces and names are recognisable. Below it, people are drawn as plain shapes. */
export const minCardScale = 0.22

/** Returns the part of the drawing on the screen. `unitPx`: size of a drawing unit in px, at scale 1. */
export function getVisiblePart({ x, y, scale }: View, screen: Size, unitPx: number): Part {
  const scaledUnitPx = scale * unitPx
  return {
    left: -x / scaledUnitPx,
    top: -y / scaledUnitPx,
    right: (screen.width - x) / scaledUnitPx,
    bottom: (screen.height - y) / scaledUnitPx,
  }
}

export const expandPart = ({ left, top, right, bottom }: Part, margin: number): Part => ({
  left: left - margin,
  top: top - margin,
  right: right + margin,
  bottom: bottom + margin,
})

export const containsPart = (part: Part, inner: Part) =>
  part.left <= inner.left &&
  part.top <= inner.top &&
  part.right >= inner.right &&
  part.bottom >= inner.bottom

/** Returns the cards and fold buttons in a part of the drawing. Large clans have too many to render at once. */
export function getItemsInPart({ cards, folds }: TreeLayout, { left, top, right, bottom }: Part) {
  const isInPart = ({ x, y }: { x: number; y: number }) =>
    x < right && x + sizes.card.width > left && y < bottom && y + sizes.card.height > top
  return { cards: cards.filter(isInPart), folds: folds.filter(isInPart) }
}

/** Returns the card closest to a point of the drawing. */
export function findClosestCard({ cards }: TreeLayout, x: number, y: number) {
  const { width, height } = sizes.card
  const getDistance = (card: PlacedCard) =>
    Math.hypot(card.x + width / 2 - x, card.y + height / 2 - y)
  return cards.reduce((best, card) => (getDistance(card) < getDistance(best) ? card : best))
}
