import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useWatchPosition } from '@/components/place/useWatchPosition'
import { usePhotographedPlace } from './usePhotographedPlace'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))
vi.mock('@/components/place/useWatchPosition', () => ({
  useWatchPosition: vi.fn(),
  isPrecise: () => true,
}))

test('replaces an outdated position with the current one, and saves all photos with the first known place', () => {
  const anHourAgo = Date.now() - 3_600_000
  let photographedPlace!: ReturnType<typeof usePhotographedPlace>
  const page = mount({
    setup() {
      photographedPlace = usePhotographedPlace({
        longitude: '112',
        latitude: '28',
        time: anHourAgo,
      })
      return () => null
    },
  })
  expect(photographedPlace.getPhotoPlace().position).toBeUndefined()
  expect(photographedPlace.getCommonPlace()).toEqual({ longitude: '', latitude: '' })

  const reportFix = vi.mocked(useWatchPosition).mock.lastCall![0]
  const fix = { lat: 29, accuracy: 5, altitude: null, time: Date.now() }
  reportFix({ ...fix, lon: 113 })
  expect(photographedPlace.getCommonPlace()).toMatchObject({ longitude: 113, latitude: 29 })
  expect(photographedPlace.getPhotoPlace()).toMatchObject({ longitude: 113, latitude: 29 })
  reportFix({ ...fix, lon: 114 })
  photographedPlace.getPhotoPlace()
  expect(photographedPlace.getCommonPlace()).toMatchObject({ longitude: 113, latitude: 29 })
  page.unmount()
})
