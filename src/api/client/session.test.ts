import { createPinia, getActivePinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { endLogin, getExpiredLogin, logIn, logOut, switchToStoredLogin } from './session'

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
  expect(getExpiredLogin()).toBeUndefined()
  logIn({ token: 'second', userId: '2' })
  expect(getExpiredLogin()).toBeUndefined()
  logIn({ token: 'third', userId: '1', jyztId: '7' })
  expect(getExpiredLogin()?.jyztId).toBe('8')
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

test.each<{
  otherTabAction: string
  initialUserId?: string
  changeLogin: () => unknown
  keepsRecords: boolean
  token?: string
}>([
  {
    otherTabAction: 'renewed the login',
    initialUserId: '1',
    changeLogin: () => logIn({ token: 'new', userId: '1' }),
    keepsRecords: true,
    token: 'new',
  },
  {
    otherTabAction: 'logged in',
    changeLogin: () => logIn({ token: 'new', userId: '1' }),
    keepsRecords: true,
    token: 'new',
  },
  {
    otherTabAction: 'found that the login had expired',
    initialUserId: '1',
    changeLogin: endLogin,
    keepsRecords: true,
    token: 'old',
  },
  {
    otherTabAction: 'logged out',
    initialUserId: '1',
    changeLogin: logOut,
    keepsRecords: false,
    token: 'old',
  },
  {
    otherTabAction: 'logged in another user',
    initialUserId: '1',
    changeLogin: () => logIn({ token: 'new', userId: '2' }),
    keepsRecords: false,
    token: 'old',
  },
])(
  'a page keeps its records unless another tab has logged out or replaced its user: $otherTabAction',
  ({ initialUserId, changeLogin, keepsRecords, token }) => {
    restart()
    logOut()
    if (initialUserId) logIn({ token: 'old', userId: initialUserId })
    const page = getActivePinia()
    restart()
    changeLogin()
    setActivePinia(page)
    expect(switchToStoredLogin()).toBe(keepsRecords)
    expect(useUserStore().company_auth_info.token).toBe(token)
  },
)
