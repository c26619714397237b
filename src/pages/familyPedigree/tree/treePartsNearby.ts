import { type PlacedCard, sizes, type TreeLayout } from './clanTreeLayout'
import type { Size, View } from './treeViewport'

/** Part of the drawing, in drawing units. */
export interface Part {
  left: number
  top: number
  right: number
  bottom: number
}

/** Minimum scale at which faces and names are recognisable. Below it, people are drawn as plain shapes. */
export const minCardScale = 0.22

/** Returns the part of the drawing on the screen; `unit` is the size of a drawing unit in px. */
export function getVisiblePart({ x, y, scale }: View, screen: Size, unit: number): Part {
  const size = scale * unit
  return {
    left: -x / size,
    top: -y / size,
    right: (screen.width - x) / size,
    bottom: (screen.height - y) / size,
  }
}

export const expandPart = ({ left, top, right, bottom }: Part, by: number): Part => ({
  left: left - by,
  top: top - by,
  right: right + by,
  bottom: bottom + by,
})

export const containsPart = (part: Part, inner: Part) =>
  part.left <= inner.left &&
  part.top <= inner.top &&
  part.right >= inner.right &&
  part.bottom >= inner.bottom

/** Returns the cards and fold buttons in a part: a clan has hundreds, a screen a dozen. */
export function getItemsInPart({ cards, folds }: TreeLayout, { left, top, right, bottom }: Part) {
  const isNear = ({ x, y }: { x: number; y: number }) =>
    x < right && x + sizes.card.width > left && y < bottom && y + sizes.card.height > top
  return { cards: cards.filter(isNear), folds: folds.filter(isNear) }
}

/** Returns the card closest to a point of the drawing. */
export function findClosestCard({ cards }: TreeLayout, x: number, y: number) {
  const { width, height } = sizes.card
  const getDistance = (card: PlacedCard) =>
    Math.hypot(card.x + width / 2 - x, card.y + height / 2 - y)
  return cards.reduce((best, card) => (getDistance(card) < getDistance(best) ? card : best))
}
