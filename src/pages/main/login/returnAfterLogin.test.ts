/*
 * Checks where a finished login leads, and whether the page there is told to reload. The page
 * stack and the interruption check are mocks, while the events and the session are real.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { onEvent } from '@/app/events'
import { inputIsHeld, navigateBack, reLaunch } from '@/app/pageStack'
import { returnAfterLogin } from './returnAfterLogin'

/**
 * Created with `vi.hoisted`, because the `vi.mock` factories run before the ordinary constants of
 * this module exist.
 */
const loginInterrupts = vi.hoisted(() => vi.fn(() => false))
vi.mock('@/api/client/askForLogin', () => ({ loginInterrupts }))
vi.mock('@/app/pageStack', () => ({
  inputIsHeld: vi.fn(),
  navigateBack: vi.fn(),
  reLaunch: vi.fn(),
}))
beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
})

// One route from each of the two lists in `returnAfterLogin`, then a route in neither list and an
// empty one. The last two open the home tab.
test.each([
  ['pages/PlantingClassroom/news/detail', 1, 0],
  ['pages/familyPedigree/home/familyPedigreeDetail', 1, 1],
  ['pages/homeUser/user', 0, 0],
  ['', 0, 0],
])('a login asked for by "%s" goes back %i times, reloading %i', async (route, back, reloads) => {
  const reload = vi.fn()
  const scope = effectScope()
  scope.run(() => onEvent('refreshData', reload))
  await returnAfterLogin(route)
  scope.stop()
  expect(navigateBack).toHaveBeenCalledTimes(back)
  expect(reLaunch).toHaveBeenCalledTimes(1 - back)
  expect(reload).toHaveBeenCalledTimes(reloads)
})

test('a form that holds input is not closed by the login that its save needed', async () => {
  vi.mocked(inputIsHeld).mockReturnValue(true)
  // Holds for one call. The second login below counts as no interruption, so the input that is
  // still held doesn't matter.
  loginInterrupts.mockReturnValueOnce(true)
  await returnAfterLogin('pages/user/feedback/feedback')
  expect(navigateBack).toHaveBeenCalledTimes(1)
  expect(reLaunch).not.toHaveBeenCalled()

  // Who has changed the password has nothing to go on with there.
  await returnAfterLogin('pages/user/updatePassowrd/updatePassword')
  expect(reLaunch).toHaveBeenCalledTimes(1)
})
