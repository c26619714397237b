/*
 * Checks that choosing a distance takes effect only once the device's position is known, and that
 * a failed or overtaken request leaves the filter as it was.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { position } from '@/device/position'
import { useUserStore } from '@/store/useUserStore'
import { useDistanceFilter } from './useDistanceFilter'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))

test('filters by a new position of the device, not the stored one; sets no distance without a position', async () => {
  setActivePinia(createPinia())
  useUserStore().location = { lon: 112, lat: 28 }
  fake(position, { get: async () => ({ lon: 113, lat: 29, accuracy: 5, altitude: null, time: 1 }) })
  const { distanceParams, distance } = useDistanceFilter()
  distance.value = '5'
  await vi.waitFor(() => expect(distanceParams.value).toEqual({ distance: '5', jd: 113, wd: 29 }))
  distance.value = '10'
  // Clearing applies at once and makes the request for '10' outdated, so its position is ignored
  // when it arrives.
  distance.value = ''
  // Gives that position time to arrive; without the wait, the check would pass too early.
  await new Promise((resolve) => setTimeout(resolve))
  expect(distance.value).toBe('')

  fake(position, { get: () => Promise.reject(new Error('no fix')) })
  vi.spyOn(console, 'info').mockReturnValue()
  distance.value = '10'
  await vi.waitFor(() => expect(currentToast.value?.text).toMatch('没能获取您的位置'))
  expect(distance.value).toBe('')
})
