import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useWatchPosition } from '@/components/place/useWatchPosition'
import { usePhotographedPlace } from './usePhotographedPlace'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: async () => ({}) }))
vi.mock('@/components/place/useWatchPosition', () => ({
  useWatchPosition: vi.fn(),
  isPrecise: () => true,
}))

test("the current position replaces an outdated one, and the first photo's place counts for all", () => {
  const anHourAgo = Date.now() - 3_600_000
  let photos!: ReturnType<typeof usePhotographedPlace>
  const page = mount({
    setup() {
      photos = usePhotographedPlace({ longitude: '112', latitude: '28', time: anHourAgo })
      return () => null
    },
  })
  expect(photos.placeOfPhoto().position).toBeUndefined()
  expect(photos.placeOfAll()).toEqual({ longitude: '', latitude: '' })

  const reportFix = vi.mocked(useWatchPosition).mock.lastCall![0]
  const fix = { lat: 29, accuracy: 5, altitude: null, time: Date.now() }
  reportFix({ ...fix, lon: 113 })
  expect(photos.placeOfAll()).toMatchObject({ longitude: 113, latitude: 29 })
  expect(photos.placeOfPhoto()).toMatchObject({ longitude: 113, latitude: 29 })
  reportFix({ ...fix, lon: 114 })
  photos.placeOfPhoto()
  expect(photos.placeOfAll()).toMatchObject({ longitude: 113, latitude: 29 })
  page.unmount()
})
