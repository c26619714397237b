import { expect, test } from 'vitest'
import type { Attachment } from '@/api/trading/registrationCalls'
import { kindTitle } from './materialKindTitle'
import { groupByKind } from './materialsByKind'

test.each([
  ['一、身份证明、营业执照', '营业执照'],
  ['其他、', '其他、'],
  ['其他', '其他'],
])('shows the document type %s as %s', (name, title) => expect(kindTitle(name)).toBe(title))

test('groups documents by type', () => {
  const paper = (fId: string, fLxmc: string, fileName: string) =>
    ({ fId, fLxmc, fileName }) as Attachment
  const files = [paper('2', '资信', 'a'), paper('1', '证件', 'b'), paper('2', '资信', 'c')]
  expect(groupByKind(files)).toEqual([
    { name: '资信', names: ['a', 'c'] },
    { name: '证件', names: ['b'] },
  ])
})
