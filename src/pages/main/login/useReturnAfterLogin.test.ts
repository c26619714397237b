/*
 * Plays through logins that follow an expired login or a logout, with the real session and stores
 * but mocked navigation. The order of the steps matters: `useReturnAfterLogin` notes at its call
 * whether the login is an interruption, while the returned function looks at the session only when
 * it runs, after `logIn`.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { endLogin, logIn, logOut } from '@/api/client/session'
import { onEvent } from '@/app/events'
import { useUserStore } from '@/store/useUserStore'
import { useVillageStore } from '@/store/useVillageStore'
import { useReturnAfterLogin } from './useReturnAfterLogin'

const isInterruptedByLogin = vi.hoisted(() => vi.fn(() => false))
vi.mock('@/api/client/askForLogin', () => ({ isInterruptedByLogin }))
/**
 * Needs no `vi.hoisted`: its factory reads it only when `useNavigation()` is called. `reLaunch` is
 * read as soon as its factory runs.
 */
const navigateBack = vi.fn()
const reLaunch = vi.hoisted(() => vi.fn())
vi.mock('@/app/pageStack', () => ({ reLaunch }))
vi.mock('@/app/pageHooks', () => ({ useNavigation: () => ({ navigateBack }) }))

test('after a login, returns to the page that asked for it and reloads its data', async () => {
  setActivePinia(createPinia())
  const reload = vi.fn()
  effectScope().run(() => onEvent('refreshData', reload))
  const logInAgain = () => {
    // Called before the login, as by a page that is opening. The mock turns false right after it,
    // which proves that the first answer is kept.
    const returnAfterLogin = useReturnAfterLogin()
    // The user may leave the login page before the response arrives.
    isInterruptedByLogin.mockReturnValue(false)
    logIn({ token: 'new', userId: '1', jyztId: '7' })
    return returnAfterLogin()
  }
  logIn({ token: 'old', userId: '1', jyztId: '7' })
  useUserStore().setJyztId('8')
  endLogin()
  await logInAgain()
  expect(navigateBack).toHaveBeenCalledTimes(1)
  expect(reload).toHaveBeenCalledTimes(1)
  // No interruption was reported, so the new login's own entity 7 stays, not the 8 selected
  // before.
  expect(useUserStore().jyztId).toBe('7')

  // If the login interrupted the user, the business entity selected before stays current. An administrator's may differ
  // from the chosen one.
  useUserStore().$patch({ jyztId: '8', chosenEntityId: '9' })
  endLogin()
  isInterruptedByLogin.mockReturnValue(true)
  await logInAgain()
  // The two values are restored separately: 8 as the current entity and 9 as the chosen one.
  expect(useUserStore()).toMatchObject({ jyztId: '8', chosenEntityId: '9' })
})

test("after an expired login, a different user starts on the home tab, without the previous user's data", async () => {
  navigateBack.mockClear()
  setActivePinia(createPinia())
  const returnAfterLogin = useReturnAfterLogin()
  logIn({ token: 'old', userId: '1', jyztId: '7' })
  useVillageStore().setXzqh('43100210020000')
  endLogin()
  // Simulates an app restart: the stores are empty, but the open pages are restored.
  setActivePinia(createPinia())
  logIn({ token: 'new', userId: '2' })
  await returnAfterLogin()
  expect(reLaunch).toHaveBeenCalledWith('/pages/homePage/index/index')
  expect(navigateBack).not.toHaveBeenCalled()
  expect(useUserStore()).toMatchObject({ hasLogin: true, jyztId: '' })
  expect(useVillageStore().xzqh).toBe('')
})

test("a logout clears the user's data, so the next user returns to the previous page", async () => {
  navigateBack.mockClear()
  reLaunch.mockClear()
  setActivePinia(createPinia())
  const returnAfterLogin = useReturnAfterLogin()
  logIn({ token: 'old', userId: '1', jyztId: '7' })
  useVillageStore().setXzqh('43100210020000')
  // Unlike `endLogin()`, this leaves no expired user to compare with, so user 2 doesn't count as a
  // change.
  logOut()
  expect(useVillageStore().xzqh).toBe('')
  logIn({ token: 'new', userId: '2' })
  await returnAfterLogin()
  expect(navigateBack).toHaveBeenCalled()
  expect(reLaunch).not.toHaveBeenCalled()
})
