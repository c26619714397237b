import { expect, test } from 'vitest'
import { findLabelInTree } from './findLabelInTree'

interface Kind {
  label: string
  dictCode: string
  children?: Kind[] | null
}

const tree: Kind[] = [
  { label: '种植业', dictCode: '1', children: [{ label: '水稻', dictCode: '11' }] },
  { label: '养殖业', dictCode: '2', children: null },
]

test.each([
  ['2', '养殖业'],
  ['11', '水稻'],
  ['3', ''],
  // A number doesn't match a string with the same digits.
  [2, ''],
])('for the code %o, returns the label %j', (code, label) => {
  expect(findLabelInTree(tree, code, 'dictCode')).toBe(label)
})

test('returns no label before the dictionary has loaded', () => {
  expect(findLabelInTree<Kind>(undefined, '1', 'dictCode')).toBe('')
})
