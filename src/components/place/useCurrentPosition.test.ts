/*
 * Mounts a label that shows the distance to a place at 112, 28 and drives it with a fake clock, a
 * fake device and page hooks run by hand. The page is shown, hidden for an hour, shown again and
 * then left without new positions until the label is empty. The steps build on each other, so
 * their order matters.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import { fake } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { useUserStore } from '@/store/useUserStore'
import { formatDistanceFromUser } from './formatDistanceFromUser'
import { useCurrentPosition } from './useCurrentPosition'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('updates the distance while the page is visible, and hides it if the position is outdated', async () => {
  vi.spyOn(console, 'info').mockReturnValue()
  setActivePinia(createPinia())
  const passMinutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000)
  const positionAt = (lon: number) => async () => ({
    lon,
    lat: 28,
    accuracy: 5,
    altitude: null,
    time: Date.now(),
  })
  const get = vi.fn(positionAt(112))
  fake(position, { get })
  fake(permissions, { isGranted: async () => true })
  // An hour old, which is too old to show: the label starts empty.
  useUserStore().setLocation({ lon: 100, lat: 28, time: Date.now() - 3_600_000 })

  const page = { onShow: new Set<() => void>(), onHide: new Set<() => void>() }
  const DistanceLabel = {
    setup() {
      const userPosition = useCurrentPosition()
      return () => formatDistanceFromUser({ jd: 112, wd: 28 }, userPosition.value)
    },
  }
  const label = mount(DistanceLabel, { global: { provide: { [pageKey as symbol]: page } } })
  const runHooks = (hooks: Set<() => void>) => {
    for (const hook of hooks) hook()
  }
  expect(label.text()).toBe('')

  runHooks(page.onShow)
  await passMinutes(0)
  expect(label.text()).toMatch(/^距离你0\.\d公里$/)
  // One failed update must not empty the label, since the next follows two minutes later.
  get.mockRejectedValueOnce(new Error('no fix'))
  for (let minute = 0; minute < 30; minute++) {
    await passMinutes(1)
    expect(label.text()).toMatch(/^距离你0\.\d公里$/)
  }
  // An update every two minutes makes about 16 calls in this half hour.
  expect(get.mock.calls.length).toBeLessThan(20)

  runHooks(page.onHide)
  get.mockClear().mockImplementation(positionAt(113))
  await passMinutes(60)
  expect(get).not.toHaveBeenCalled()
  runHooks(page.onShow)
  await passMinutes(0)
  // One degree of longitude at latitude 28 is about 98 km.
  expect(label.text()).toMatch(/^距离你9\d\.\d公里$/)

  get.mockRejectedValue(new Error('no fix'))
  await passMinutes(10)
  expect(label.text()).toBe('')
  // Unmounting must clear the pending update, or its timer would run on without a page.
  label.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
