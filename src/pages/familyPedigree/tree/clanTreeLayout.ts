import type { ClanTreeNode } from '@/api/village/pedigreeCalls'

/** All sizes are in 1/750 of the screen's width. */
export const sizes = {
  card: { width: 148, height: 236 },
  gap: 20,
  /** Lengths of the lines above and below a card. */
  above: 82,
  below: 50,
  /** Size of the round button that folds a branch, and the space around it. */
  fold: 32,
  foldSpace: 8,
}

/** Card of a blood relative, or of the spouse at `index`. */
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
  /** Shared backgrounds of couples, so that a line leads to both people. */
  couples: { x: number; y: number; width: number }[]
  folds: { node: ClanTreeNode; x: number; y: number }[]
  /** All lines as one SVG path. */
  lines: string
  /** All cards as one SVG path, for the zoomed-out view. */
  shapes: string
}

const { card, gap, above, below, fold, foldSpace } = sizes
const rowHeight = above + card.height + below + fold + 2 * foldSpace

const hasChildren = ({ children }: ClanTreeNode) => !!children?.length
const shownChildren = ({ show, children }: ClanTreeNode) => (show ? (children ?? []) : [])

/** Each column is as wide as its cards or its row of children, and its content is centred. */
export function layoutTree(tree: ClanTreeNode[]): TreeLayout {
  const widths = new Map<ClanTreeNode, number>()
  const cardsWidth = (node: ClanTreeNode) =>
    gap + (1 + (node.spouse?.length ?? 0)) * (card.width + gap)
  const rowWidth = (row: ClanTreeNode[]) => row.reduce((sum, node) => sum + widthOf(node), 0)
  function widthOf(node: ClanTreeNode): number {
    let width = widths.get(node)
    if (width === undefined) {
      width = Math.max(cardsWidth(node), rowWidth(shownChildren(node)))
      widths.set(node, width)
    }
    return width
  }

  const lines: string[] = []
  const layout: TreeLayout = {
    width: rowWidth(tree),
    height: 0,
    cards: [],
    couples: [],
    folds: [],
    lines: '',
    shapes: '',
  }

  function placeRow(row: ClanTreeNode[], start: number, top: number, isFirst: boolean) {
    let left = start
    for (const [position, node] of row.entries()) {
      const width = widthOf(node)
      const middle = left + width / 2
      if (!isFirst && node.relation) {
        lines.push(`M${middle} ${top}v${above}`)
        const from = position === 0 ? middle : left
        const to = position === row.length - 1 ? middle : left + width
        if (to > from) lines.push(`M${from} ${top}H${to}`)
      }
      placePerson(node, middle, isFirst ? top : top + above)
      left += width
    }
  }

  function placePerson(node: ClanTreeNode, middle: number, y: number) {
    const width = cardsWidth(node)
    const spouses = node.spouse ?? []
    const first = middle - width / 2 + gap
    const cardIndexes = ['' as const, ...spouses.keys()]
    for (const [position, index] of cardIndexes.entries())
      layout.cards.push({ node, index, x: first + position * (card.width + gap), y })
    if (spouses.length) layout.couples.push({ x: middle - width / 2, y, width })
    const cardBottom = y + card.height
    layout.height = Math.max(layout.height, cardBottom)
    if (!hasChildren(node)) return
    const foldTop = cardBottom + below + foldSpace
    lines.push(`M${middle} ${cardBottom}v${below}`)
    layout.folds.push({ node, x: middle - fold / 2, y: foldTop })
    layout.height = Math.max(layout.height, foldTop + fold)
    const children = shownChildren(node)
    placeRow(children, middle - rowWidth(children) / 2, y - above + rowHeight, false)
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
