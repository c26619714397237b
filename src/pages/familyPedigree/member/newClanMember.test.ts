import { expect, test } from 'vitest'
import type { ClanTreeNode, Relative } from '@/api/village/pedigreeCalls'
import { addInfoFor, deriveMemberFields, deriveRelation } from './newClanMember'

const createPerson = (id: string, fields: Partial<ClanTreeNode> = {}): ClanTreeNode => ({
  id,
  name: '田忠',
  lastName: '田',
  sex: '男',
  level: '二',
  spouse: [{ id: 'wife', name: '李秀兰', sex: '女', level: '二' }],
  children: [child, child],
  ...fields,
})
const child = { id: 'child', name: '', sex: '男', level: '三' }

test.each<[Relative, string, object]>([
  ['father', '男', { sex: '男', lastName: '田', sort: '' }],
  ['brother', '男', { sex: '男', lastName: '田', sort: '' }],
  ['daughter', '男', { sex: '女', lastName: '田', sort: 3 }],
  ['spouse', '男', { sex: '女', lastName: '', sort: '' }],
  ['spouse', '女', { sex: '男', lastName: '', sort: '' }],
])('prefills the fields of a new %s for a person of sex %s', (type, sex, expected) => {
  expect(deriveMemberFields(addInfoFor('1', type, createPerson('a', { sex }), ''))).toEqual(
    expected,
  )
})

test.each([
  ['after all others', ['1', 2, ''], 4],
  ['that was freed by a deletion', [1, 3], 2],
  ['"unknown" if the family is too large', Array.from({ length: 20 }, (_, index) => index + 1), 21],
])('gives a new child the place %s', (_, places, expectedPlace) => {
  const children = places.map((sort) => ({ ...child, sort }))
  const info = addInfoFor('1', 'son', createPerson('a', { children }), '')
  expect(deriveMemberFields(info).sort).toBe(expectedPlace)
})

test('leaves the surname of a new son empty if the surname of the parent is unknown', () => {
  const info = addInfoFor('1', 'son', createPerson('a', { lastName: null }), '')
  expect(deriveMemberFields(info).lastName).toBe('')
})

test('links a child to the parent whose card was tapped, or to nobody if that person is not stored', () => {
  const getSonRelation = (node: ClanTreeNode, index: number | '') =>
    deriveRelation(addInfoFor('1', 'son', node, index))
  expect(getSonRelation(createPerson('a'), '')).toEqual({ parentId: 'a', parentRelation: 'son' })
  expect(getSonRelation(createPerson('a'), 0)).toEqual({ parentId: 'wife', parentRelation: 'son' })
  expect(getSonRelation(createPerson('a', { parentId: -1 }), '')).toEqual({})
  expect(deriveRelation(undefined)).toEqual({})
})
