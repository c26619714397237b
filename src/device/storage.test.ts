/*
 * Checks how values behave when `localStorage` refuses writes, is null or throws on access, and
 * that an overwrite needs no removal. The fakes replace the global, which the storage code looks
 * up again on each call.
 */
import { expect, test, vi } from 'vitest'
import { lastingStorage, storage } from './storage'

const throwError = () => {
  throw new DOMException('Refused')
}

test.each([
  ['is full', { setItem: throwError, getItem: () => null, removeItem: () => {} }],
  ['is missing', null],
  ['fails even when reading', { setItem: throwError, getItem: throwError, removeItem: throwError }],
])('if the browser’s storage %s, values are kept until the app closes', (_, browserStorage) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.stubGlobal('localStorage', browserStorage)
  const results = [storage.set('tags', ['rice']), lastingStorage.set('consent', true)]
  expect(results).toEqual([false, false])
  expect(storage.get('tags')).toEqual(['rice'])
  // Clears only names that start with `app.`, so the consent under `device.` must stay, although
  // both values wait in the same map.
  storage.clear()
  expect([storage.get('tags'), lastingStorage.get('consent')]).toEqual([undefined, true])
  vi.unstubAllGlobals()
})

test('overwrites a value without removing it first, so other tabs never see it missing', () => {
  const removeItem = vi.fn()
  vi.stubGlobal('localStorage', { setItem: vi.fn(), removeItem })
  storage.set('COMPANY_AUTH_INFO', { token: 'new' })
  expect(removeItem).not.toHaveBeenCalled()
  vi.unstubAllGlobals()
})

test('a stored value counts as missing if access to localStorage throws', () => {
  // Here the property access itself throws, before `getItem` can be reached.
  vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(throwError)
  expect(storage.get('hasLogin')).toBeUndefined()
})
