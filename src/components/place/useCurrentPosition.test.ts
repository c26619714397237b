import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import { fake } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { useUserStore } from '@/store/useUserStore'
import { distanceText } from './distanceText'
import { useCurrentPosition } from './useCurrentPosition'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('the distance updates while the page is shown, and an outdated position shows none', async () => {
  vi.spyOn(console, 'info').mockReturnValue()
  setActivePinia(createPinia())
  const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000)
  const fix = (lon: number) => async () => ({
    lon,
    lat: 28,
    accuracy: 5,
    altitude: null,
    time: Date.now(),
  })
  const get = vi.fn(fix(112))
  fake(position, { get })
  fake(permissions, { isGranted: async () => true })
  useUserStore().setLocation({ lon: 100, lat: 28, time: Date.now() - 3_600_000 })

  const page = { onShow: new Set<() => void>(), onHide: new Set<() => void>() }
  const Distance = {
    setup() {
      const here = useCurrentPosition()
      return () => distanceText({ jd: 112, wd: 28 }, here.value)
    },
  }
  const shown = mount(Distance, { global: { provide: { [pageKey as symbol]: page } } })
  const run = (hooks: Set<() => void>) => {
    for (const hook of hooks) hook()
  }
  expect(shown.text()).toBe('')

  run(page.onShow)
  await minutes(0)
  expect(shown.text()).toMatch(/^距离你0\.\d公里$/)
  get.mockRejectedValueOnce(new Error('no fix'))
  for (let minute = 0; minute < 30; minute++) {
    await minutes(1)
    expect(shown.text()).toMatch(/^距离你0\.\d公里$/)
  }
  expect(get.mock.calls.length).toBeLessThan(20)

  run(page.onHide)
  get.mockClear().mockImplementation(fix(113))
  await minutes(60)
  expect(get).not.toHaveBeenCalled()
  run(page.onShow)
  await minutes(0)
  expect(shown.text()).toMatch(/^距离你9\d\.\d公里$/)

  get.mockRejectedValue(new Error('no fix'))
  await minutes(10)
  expect(shown.text()).toBe('')
  shown.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
