/*
 * Checks which kind and which id field a new declaration gets from `type`.
 */
import { expect, test } from 'vitest'
import { createDeclarationDraft } from './fundDraft'

// The empty string and `undefined` are both falsy yet give different kinds, so a plain truthiness
// check would fail here.
test.each([
  ['0', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['', { applyType: 1, resourcesIds: '12,15', proIds: '' }],
  ['1', { applyType: 2, resourcesIds: '', proIds: '12,15' }],
  [undefined, { applyType: 2, resourcesIds: '', proIds: '12,15' }],
])('a declaration created with `type` %j contains %j', (type, expectedFields) => {
  expect(createDeclarationDraft(type, '12,15')).toMatchObject(expectedFields)
})
