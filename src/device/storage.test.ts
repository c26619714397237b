import { expect, test, vi } from 'vitest'
import { lastingStorage, storage } from './storage'

const refuse = () => {
  throw new DOMException('Refused')
}

test.each([
  ['has no room left', { setItem: refuse, getItem: () => null, removeItem: () => {} }],
  ['keeps nothing', null],
  ['refuses even to read', { setItem: refuse, getItem: refuse, removeItem: refuse }],
])('if the storage %s, values are kept until the app closes', (_, given) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.stubGlobal('localStorage', given)
  const stored = [storage.set('tags', ['rice']), lastingStorage.set('consent', true)]
  expect(stored).toEqual([false, false])
  expect(storage.get('tags')).toEqual(['rice'])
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

test('the app runs even if access to localStorage throws', () => {
  vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(refuse)
  expect(storage.get('hasLogin')).toBeUndefined()
})
