import { expect, test } from 'vitest'
import type { ClanTreeNode } from '@/api/village/pedigreeCalls'
import { layoutTree } from './clanTreeLayout'

const createPerson = (name: string, children: ClanTreeNode[] = [], spouses = 0): ClanTreeNode => ({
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

test('centres a father above his children and connects them with a horizontal line', () => {
  const tree = [createPerson('father', [createPerson('a'), createPerson('b'), createPerson('c')])]
  const { width, cards, lines } = layoutTree(tree)
  expect(width).toBe(3 * 188)
  expect(cards.map(({ x, y }) => [x, y])).toEqual([
    [208, 0],
    [20, 416],
    [208, 416],
    [396, 416],
  ])
  // The horizontal line goes from the middle of the first child to the middle of the last.
  expect(lines.match(/M\d+ 334H\d+/g)).toEqual(['M94 334H188', 'M188 334H376', 'M376 334H470'])
})

test('an only child is centred below its father and his wives, and needs no horizontal line', () => {
  const tree = [createPerson('father', [createPerson('child')], 2)]
  expect(layoutTree(tree).lines).not.toContain('H')
  expect(placeOf(tree, 'child')?.x).toBe(188)
})

test('a folded branch keeps its fold button but hides its descendants, and an empty tree has no size', () => {
  const father = createPerson('father', [createPerson('a'), createPerson('b')])
  father.show = false
  const { cards, folds, width } = layoutTree([father, createPerson('uncle')])
  expect([cards.length, folds.length, width]).toEqual([2, 1, 376])
  expect(layoutTree([])).toMatchObject({ width: 0, height: 0, cards: [] })
})
