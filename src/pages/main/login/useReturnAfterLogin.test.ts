import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { logIn, logOut } from '@/api/client/session'
import { onEvent } from '@/app/events'
import { useUserStore } from '@/store/useUserStore'
import { useReturnAfterLogin } from './useReturnAfterLogin'

const loginInterrupts = vi.hoisted(() => vi.fn(() => false))
vi.mock('@/api/client/askForLogin', () => ({ loginInterrupts }))
const navigateBack = vi.fn()
vi.mock('@/app/pageHooks', () => ({ useNavigation: () => ({ navigateBack }) }))

test('a login leads back to where it was asked for; what is open there loads again', async () => {
  setActivePinia(createPinia())
  const reload = vi.fn()
  effectScope().run(() => onEvent('refreshData', reload))
  const returnAfterLogin = useReturnAfterLogin()
  const logInAgain = () => {
    logIn({ token: 'new', userId: '1', jyztId: '7' })
    return returnAfterLogin()
  }
  logIn({ token: 'old', userId: '1', jyztId: '7' })
  useUserStore().setJyztId('8')
  logOut()
  await logInAgain()
  expect(navigateBack).toHaveBeenCalledTimes(1)
  expect(reload).toHaveBeenCalledTimes(1)
  expect(useUserStore().jyztId).toBe('7')

  // Who was interrupted goes on with the entity that he was working for.
  useUserStore().setJyztId('8')
  logOut()
  loginInterrupts.mockReturnValueOnce(true)
  await logInAgain()
  expect(useUserStore().jyztId).toBe('8')
})
