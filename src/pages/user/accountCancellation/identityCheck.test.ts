import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { isIdentityChecked, rememberIdentityCheck } from './identityCheck'

test('an identity check is valid only until the user logs out', () => {
  setActivePinia(createPinia())
  const user = useUserStore()
  expect(isIdentityChecked()).toBe(false)
  user.SET_COMPANY_AUTH_INFO({ token: 'a' })
  rememberIdentityCheck()
  expect(isIdentityChecked()).toBe(true)
  user.SET_LOGOUT()
  expect(isIdentityChecked()).toBe(false)
  user.SET_COMPANY_AUTH_INFO({ token: 'b' })
  expect(isIdentityChecked()).toBe(false)
})
