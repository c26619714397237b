import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { SamplePoint } from '@/api/survey/soilCensusCalls'
import { usePointAddress } from './usePointAddress'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('looks up the address of new coordinates, typed or picked, and clears the old address meanwhile', async () => {
  const point = reactive<SamplePoint>({ jd: '112.950000', wd: '28.200000', address: '枫坪村' })
  const { setPosition, updateTypedAddress, waitForLookup } = usePointAddress(point)
  const geocoder = vi.mocked(getAddressByLocation)

  geocoder.mockResolvedValue({ formatted_address: '霁塘社区' })
  for (const jd of ['113', '113.0', '113.05']) {
    point.jd = jd
    updateTypedAddress()
    expect(point.address).toBe('')
    await vi.advanceTimersByTimeAsync(300)
  }
  expect(geocoder).not.toHaveBeenCalled()
  void vi.advanceTimersByTimeAsync(1000)
  await waitForLookup()
  expect(point).toEqual({ jd: '113.05', wd: '28.200000', address: '霁塘社区' })
  for (const [jd, address] of [
    ['112.95', '枫坪村'],
    ['113.05', '霁塘社区'],
  ] as const) {
    point.jd = jd
    updateTypedAddress()
    await waitForLookup()
    expect(point.address).toBe(address)
  }
  // The surveyor has opened the point from the map, without moving it.
  setPosition({ jd: 113.05, wd: 28.2 })
  await waitForLookup()
  expect(point.address).toBe('霁塘社区')
  expect(geocoder).toHaveBeenCalledOnce()

  geocoder.mockReturnValue(new Promise(() => {}))
  setPosition({ jd: 112.9, wd: 28.1 })
  void vi.advanceTimersByTimeAsync(4000)
  await waitForLookup()
  expect(point).toEqual({ jd: '112.900000', wd: '28.100000', address: '' })
})
