import { createPinia, getActivePinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { endLogin, getPreviousEntityId, logIn, logOut, takeStoredLogin } from './session'

const restart = () => {
  setActivePinia(createPinia())
  return useUserStore()
}

test('a login survives a restart, a logout clears the stored data', () => {
  restart()
  logIn({ token: 'first', jyztId: '7' })
  const record = { token: 'second', userId: '1' }
  logIn(record)
  expect(useUserStore()).toMatchObject({ hasLogin: true, jyztId: '', company_auth_info: record })
  expect(restart()).toMatchObject({ hasLogin: true, jyztId: '', company_auth_info: record })

  storage.set('currentCity', '禾川市')
  logOut()
  expect(useUserStore()).toMatchObject({ hasLogin: false, company_auth_info: {} })
  expect(restart()).toMatchObject({ hasLogin: false, company_auth_info: {} })
  expect(storage.get('currentCity')).toBeUndefined()
})

test('only the same user gets the previous entity back after logging in again', () => {
  restart()
  logIn({ token: 'first', userId: '1', jyztId: '7' })
  useUserStore().setJyztId('8')
  endLogin()
  expect(getPreviousEntityId()).toBe('')
  logIn({ token: 'second', userId: '2' })
  expect(getPreviousEntityId()).toBe('')
  logIn({ token: 'third', userId: '1', jyztId: '7' })
  expect(getPreviousEntityId()).toBe('8')
})

test('if the storage is full, a login lasts only until the app is closed', () => {
  restart()
  logIn({ token: 'first', userId: '1' })
  vi.spyOn(console, 'warn').mockReturnValue()
  const setItem = vi.spyOn(localStorage, 'setItem').mockImplementation((key) => {
    if (key.includes('INFO')) throw new DOMException('', 'QuotaExceededError')
  })
  expect(logIn({ token: 'second', userId: '2' })).toBe(false)
  setItem.mockRestore()
  expect(useUserStore()).toMatchObject({ hasLogin: true, company_auth_info: { token: 'second' } })
  expect(restart()).toMatchObject({ hasLogin: false, company_auth_info: {} })
})

test.each<{ what: string; here?: string; then: () => unknown; stays: boolean; token?: string }>([
  {
    what: 'renewed',
    here: '1',
    then: () => logIn({ token: 'new', userId: '1' }),
    stays: true,
    token: 'new',
  },
  { what: 'begun', then: () => logIn({ token: 'new', userId: '1' }), stays: true, token: 'new' },
  { what: 'expired', here: '1', then: endLogin, stays: true, token: 'old' },
  { what: 'ended', here: '1', then: logOut, stays: false, token: 'old' },
  {
    what: "another user's",
    here: '1',
    then: () => logIn({ token: 'new', userId: '2' }),
    stays: false,
    token: 'old',
  },
])('a page detects a login that another tab has changed: $what', ({ here, then, stays, token }) => {
  restart()
  logOut()
  if (here) logIn({ token: 'old', userId: here })
  const page = getActivePinia()
  restart()
  then()
  setActivePinia(page)
  expect(takeStoredLogin()).toBe(stays)
  expect(useUserStore().company_auth_info.token).toBe(token)
})
