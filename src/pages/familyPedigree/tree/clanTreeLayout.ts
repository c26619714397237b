import type { ClanTreeNode } from '@/api/village/pedigreeCalls'

/** Sizes in drawing units. At scale 1, a unit is 1/750 of the screen's width, or of 480 px on wider screens. */
export const sizes = {
  card: { width: 148, height: 236 },
  gap: 20,
  /** Lengths of the lines above and below a card. */
  lineAbove: 82,
  lineBelow: 50,
  /** Diameter of the round button that folds a branch, and the space above and below it. */
  foldButtonSize: 32,
  foldButtonMargin: 8,
}

/** Card in the drawing: of the blood relative `node` (`index` is ""), or of that person's spouse at `index`. */
export interface PlacedCard {
  node: ClanTreeNode
  index: number | ''
  x: number
  y: number
}

export interface TreeLayout {
  width: number
  height: number
  cards: PlacedCard[]
  /** Backgrounds shared by a person and the spouses, so that the lines seem to lead to all of them. */
  couples: { x: number; y: number; width: number }[]
  /** Buttons that fold a branch. */
  folds: { node: ClanTreeNode; x: number; y: number }[]
  /** All lines as one SVG path. */
  lines: string
  /** All cards as one SVG path, for the zoomed-out view. */
  shapes: string
}

const { card, gap, lineAbove, lineBelow, foldButtonSize, foldButtonMargin } = sizes
const rowHeight = lineAbove + card.height + lineBelow + foldButtonSize + 2 * foldButtonMargin

const hasChildren = ({ children }: ClanTreeNode) => !!children?.length
const getVisibleChildren = ({ show, children }: ClanTreeNode) => (show ? (children ?? []) : [])

/**
 * Places the cards and lines of a tree. Each blood relative has a column, as wide as the cards of the couple or as the
 * row of their children, whichever is wider. The content of a column is centred.
 */
export function layoutTree(tree: ClanTreeNode[]): TreeLayout {
  const columnWidths = new Map<ClanTreeNode, number>()
  const getCardsWidth = (node: ClanTreeNode) =>
    gap + (1 + (node.spouse?.length ?? 0)) * (card.width + gap)
  const getRowWidth = (row: ClanTreeNode[]) =>
    row.reduce((sum, node) => sum + getColumnWidth(node), 0)
  function getColumnWidth(node: ClanTreeNode): number {
    let width = columnWidths.get(node)
    if (width === undefined) {
      width = Math.max(getCardsWidth(node), getRowWidth(getVisibleChildren(node)))
      columnWidths.set(node, width)
    }
    return width
  }

  const lines: string[] = []
  const layout: TreeLayout = {
    width: getRowWidth(tree),
    height: 0,
    cards: [],
    couples: [],
    folds: [],
    lines: '',
    shapes: '',
  }

  function placeRow(row: ClanTreeNode[], startX: number, top: number, isFirst: boolean) {
    let left = startX
    for (const [position, node] of row.entries()) {
      const width = getColumnWidth(node)
      const middle = left + width / 2
      if (!isFirst && node.relation) {
        lines.push(`M${middle} ${top}v${lineAbove}`)
        const lineStart = position === 0 ? middle : left
        const lineEnd = position === row.length - 1 ? middle : left + width
        if (lineEnd > lineStart) lines.push(`M${lineStart} ${top}H${lineEnd}`)
      }
      placePerson(node, middle, isFirst ? top : top + lineAbove)
      left += width
    }
  }

  function placePerson(node: ClanTreeNode, middle: number, y: number) {
    const width = getCardsWidth(node)
    const spouses = node.spouse ?? []
    const firstCardX = middle - width / 2 + gap
    const cardIndexes = ['' as const, ...spouses.keys()]
    for (const [position, index] of cardIndexes.entries())
      layout.cards.push({ node, index, x: firstCardX + position * (card.width + gap), y })
    if (spouses.length) layout.couples.push({ x: middle - width / 2, y, width })
    const cardBottom = y + card.height
    layout.height = Math.max(layout.height, cardBottom)
    if (!hasChildren(node)) return
    const foldTop = cardBottom + lineBelow + foldButtonMargin
    lines.push(`M${middle} ${cardBottom}v${lineBelow}`)
    layout.folds.push({ node, x: middle - foldButtonSize / 2, y: foldTop })
    layout.height = Math.max(layout.height, foldTop + foldButtonSize)
    const children = getVisibleChildren(node)
    placeRow(children, middle - getRowWidth(children) / 2, y - lineAbove + rowHeight, false)
  }

  placeRow(tree, 0, 0, true)
  layout.lines = lines.join('')
  layout.shapes = layout.cards
    .map(
      ({ x, y }) => `M${x + 8} ${y + 8}h${card.width - 16}v${card.height - 16}h${16 - card.width}z`,
    )
    .join('')
  return layout
}
