import { expect, test } from 'vitest'
import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layoutTree } from './clanTreeLayout'

const person = (name: string, children: ClanTreeNode[] = [], spouses = 0): ClanTreeNode => ({
  name,
  sex: '男',
  level: '',
  relation: '儿子',
  show: true,
  children,
  spouse: Array.from({ length: spouses }, () => ({ name: '', sex: '女', level: '' })),
})
const placeOf = (tree: ClanTreeNode[], name: string) =>
  layoutTree(tree).cards.find(({ node }) => node.name === name)

test('centres a father above his children and connects them with one bar', () => {
  const tree = [person('father', [person('a'), person('b'), person('c')])]
  const { width, cards, lines } = layoutTree(tree)
  expect(width).toBe(3 * 188)
  expect(cards.map(({ x, y }) => [x, y])).toEqual([
    [208, 0],
    [20, 416],
    [208, 416],
    [396, 416],
  ])
  // The bar goes from the middle of the first child to the middle of the last.
  expect(lines.match(/M\d+ 334H\d+/g)).toEqual(['M94 334H188', 'M188 334H376', 'M376 334H470'])
})

test('an only child has no bar and is centred below a wide couple', () => {
  const tree = [person('father', [person('child')], 2)]
  expect(layoutTree(tree).lines).not.toContain('H')
  expect(placeOf(tree, 'child')?.x).toBe(188)
})

test('a folded branch keeps its fold icon and hides its descendants', () => {
  const father = person('father', [person('a'), person('b')])
  father.show = false
  const { cards, folds, width } = layoutTree([father, person('uncle')])
  expect([cards.length, folds.length, width]).toEqual([2, 1, 376])
  expect(layoutTree([])).toMatchObject({ width: 0, height: 0, cards: [] })
})
