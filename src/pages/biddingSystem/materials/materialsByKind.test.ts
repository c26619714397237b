import { expect, test } from 'vitest'
import type { Attachment } from '@/api/trading/registrationCalls'
import { getKindTitle } from './materialKindTitle'
import { groupByKind } from './materialsByKind'

test.each([
  ['一、身份证明、营业执照', '营业执照'],
  ['其他、', '其他、'],
  ['其他', '其他'],
])('shows the document type %s as %s', (name, title) => expect(getKindTitle(name)).toBe(title))

test('groups the file names of documents by type', () => {
  const createAttachment = (fId: string, fLxmc: string, fileName: string) =>
    ({ fId, fLxmc, fileName }) as Attachment
  const files = [
    createAttachment('2', '资信', 'a'),
    createAttachment('1', '证件', 'b'),
    createAttachment('2', '资信', 'c'),
  ]
  expect(groupByKind(files)).toEqual([
    { name: '资信', fileNames: ['a', 'c'] },
    { name: '证件', fileNames: ['b'] },
  ])
})
