import { expect, test } from 'vitest'
import { callListeners, emit } from './events'
import { rememberChanges } from './savedChanges'

test.each([
  ['a saved record', () => emit('refreshList'), true],
  ['changed counts', () => emit('upData', { type: 'discuss' }), true],
  ['a chosen class', () => callListeners('refreshData', { firstText: '粮食' }), false],
  ['another tab', () => emit('tabAgain'), false],
])('after an event about %s, pages reload when they are shown again: %s', (_, send, isChange) => {
  const hasChanged = rememberChanges()
  send()
  expect(hasChanged()).toBe(isChange)
})
