/*
 * Checks that the guard looks at the login before the certification.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { askForLogin } from '@/api/client/askForLogin'
import { useCertificationGuard } from './useCertificationGuard'

vi.mock('@/api/client/askForLogin')

test('a logged-out user is asked to log in, not to certify again', () => {
  setActivePinia(createPinia())
  let guard: ReturnType<typeof useCertificationGuard> | undefined
  // `void` keeps `setup` from returning the guard as component state.
  mount({ setup: () => void (guard = useCertificationGuard()), render: () => null })
  guard?.openIfCertified('/pages/subsidy/home/subsidyList')
  // Nothing is awaited, because the login check runs before the guard's first `await`.
  expect(askForLogin).toHaveBeenCalledOnce()
})
