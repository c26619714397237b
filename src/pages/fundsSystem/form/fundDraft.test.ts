import { expect, test } from 'vitest'
import { newDeclaration } from './fundDraft'

test.each([
  ['0', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['1', { applyType: 2, resourcesIds: '', proIds: '12,15' }],
  [undefined, { applyType: 2, resourcesIds: '', proIds: '12,15' }],
])('a declaration of type %o stores the ids as resources or as products', (type, named) => {
  expect(newDeclaration(type, '12,15')).toMatchObject(named)
})
