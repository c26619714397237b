import { expect, test } from 'vitest'
import type { ClanTreeNode, Relative } from '@/api/village/pedigreeCalls'
import { addInfoFor, deriveMemberFields, relationTo } from './newClanMember'

const person = (id: string, more: Partial<ClanTreeNode> = {}): ClanTreeNode => ({
  id,
  name: '田忠',
  lastName: '田',
  sex: '男',
  level: '二',
  spouse: [{ id: 'wife', name: '李秀兰', sex: '女', level: '二' }],
  children: [person0, person0],
  ...more,
})
const person0 = { id: 'child', name: '', sex: '男', level: '三' }

test.each<[Relative, string, object]>([
  ['father', '男', { sex: '男', lastName: '田', sort: '' }],
  ['brother', '男', { sex: '男', lastName: '田', sort: '' }],
  ['daughter', '男', { sex: '女', lastName: '田', sort: 3 }],
  ['spouse', '男', { sex: '女', lastName: '', sort: '' }],
  ['spouse', '女', { sex: '男', lastName: '', sort: '' }],
])('prefills the fields of a new %s for a person of sex %s', (type, sex, expected) => {
  expect(deriveMemberFields(addInfoFor('1', type, person('a', { sex }), ''))).toEqual(expected)
})

test('an unknown surname leaves the field empty', () => {
  const info = addInfoFor('1', 'son', person('a', { lastName: null }), '')
  expect(deriveMemberFields(info).lastName).toBe('')
})

test('a child is linked to the parent whose card was tapped; the first member has no parent', () => {
  const son = (node: ClanTreeNode, index: number | '') =>
    relationTo(addInfoFor('1', 'son', node, index))
  expect(son(person('a'), '')).toEqual({ parentId: 'a', parentRelation: 'son' })
  expect(son(person('a'), 0)).toEqual({ parentId: 'wife', parentRelation: 'son' })
  expect(son(person('a', { parentId: -1 }), '')).toEqual({})
  expect(relationTo(undefined)).toEqual({})
})
