/*
 * Checks when a known position is reused, when a new one is requested, and what happens if that
 * request fails. The device position is faked, and geocoding is mocked so that no address is
 * requested.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { position } from '@/device/position'
import { getDistanceOrigin, readLocation, unknownLocation } from './labourLocation'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))

test('a distance filter uses a recent position, otherwise a new one, and shows a toast if there is none', async () => {
  setActivePinia(createPinia())
  const time = Date.now()
  const recentLocation = { longitude: 113, latitude: 28, time }
  // `toBe` compares identity: a recent location comes back as the same object.
  expect(await getDistanceOrigin(recentLocation)).toBe(recentLocation)

  // 86,400,000 ms is one day, which is too old both for the page query and for the distance
  // filter.
  const yesterday = { ...recentLocation, time: time - 86_400_000 }
  expect(readLocation(JSON.stringify(yesterday))).toEqual(unknownLocation)
  fake(position, { get: async () => ({ lon: 112, lat: 28, accuracy: 5, altitude: null, time }) })
  // The faked point 112, 28 is in GCJ-02. The expected values are its WGS-84 equivalent, so a
  // skipped conversion would fail here.
  for (const from of [unknownLocation, yesterday])
    expect(await getDistanceOrigin(from)).toMatchObject({
      longitude: 111.994459,
      latitude: 28.00336,
    })

  fake(position, { get: () => Promise.reject(new Error('no fix')) })
  expect(await getDistanceOrigin(unknownLocation)).toBeUndefined()
  expect(currentToast.value?.text).toBe('没能获取您的位置，请稍后再试')
})
