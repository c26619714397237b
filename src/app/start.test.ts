import { expect, test, vi } from 'vitest'
import { nextTick, ref, shallowRef } from 'vue'
import { onBackKey, onForegroundChange } from '@/device/appShell'
import { fake } from '@/device/facility'
import { network, type NetworkType } from '@/device/network'
import { beforeTabSwitch, handleBackKey, hasUnsavedPages, reLaunch } from './pageStack'
import { launch, watchForFirstNetwork } from './start'

const topPage = shallowRef({ route: 'form' })
vi.mock('./pageStack', () => ({
  beforeTabSwitch: vi.fn(),
  hasUnsavedPages: vi.fn(() => false),
  reLaunch: vi.fn(),
  handleBackKey: vi.fn(),
  get topPage() {
    return topPage
  },
}))
vi.mock('@/device/appShell', () => ({ onBackKey: vi.fn(), onForegroundChange: vi.fn() }))

test('before the user gives consent, the app doesn’t start and the back key does nothing', async () => {
  const hasConsent = ref(false)
  launch(hasConsent)
  const backKey = vi.mocked(onBackKey).mock.lastCall?.[0]
  expect(backKey?.()).toBe(true)
  expect(onForegroundChange).not.toHaveBeenCalled()

  hasConsent.value = true
  await nextTick()
  expect(onForegroundChange).toHaveBeenCalledTimes(1)
  expect(beforeTabSwitch).toHaveBeenCalledTimes(1)
  backKey?.()
  expect(handleBackKey).toHaveBeenCalledTimes(1)
})

test('after an offline start, going online reloads the home tab, but not while a form has input', async () => {
  let changeNetwork: (type: NetworkType) => void = () => undefined
  const stopWatching = vi.fn()
  const watch = vi.fn((listener: typeof changeNetwork) => {
    changeNetwork = listener
    return Promise.resolve(stopWatching)
  })

  fake(network, { type: () => Promise.resolve('wifi'), watch })
  await watchForFirstNetwork()
  expect(watch).not.toHaveBeenCalled()

  fake(network, { type: () => Promise.resolve('none'), watch })
  await watchForFirstNetwork()
  changeNetwork('none')
  expect(reLaunch).not.toHaveBeenCalled()
  changeNetwork('cellular')
  expect(reLaunch).toHaveBeenCalledWith('/pages/homePage/index/index')
  expect(stopWatching).toHaveBeenCalled()

  // While a form has input, the home tab reopens only when the user returns to it.
  vi.mocked(hasUnsavedPages).mockReturnValue(true)
  await watchForFirstNetwork()
  changeNetwork('wifi')
  expect(reLaunch).toHaveBeenCalledTimes(1)
  topPage.value = { route: 'pages/homePage/index/index' }
  await nextTick()
  expect(reLaunch).toHaveBeenCalledTimes(2)
})
