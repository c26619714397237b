import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getAddressByLocation } from '@/api/place/geocoding'
import { useWatchPosition } from '@/components/place/useWatchPosition'
import type { Position } from '@/device/position'
import { storePlace } from '../points/lastDevicePlace'
import { type Surveyor, useSurveyor } from './useSurveyor'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))
vi.mock('@/components/place/useWatchPosition', () => ({ useWatchPosition: vi.fn() }))

function mountSurveyor(onFirstFix = () => {}) {
  let surveyor!: Surveyor
  mount({
    setup() {
      surveyor = useSurveyor(onFirstFix)
      return () => null
    },
  })
  const reportFix = vi.mocked(useWatchPosition).mock.lastCall![0]
  const moveTo = async (lon: number, poi: string) => {
    const addressComponent = { county: '漪邑县', poi }
    vi.mocked(getAddressByLocation).mockResolvedValue({ addressComponent } as never)
    reportFix({ lon, lat: 28, accuracy: 5, altitude: null, time: Date.now() } satisfies Position)
    const addressBefore = surveyor.place.value?.address
    await new Promise((resolve) => setTimeout(resolve))
    return [addressBefore, surveyor.place.value?.address]
  }
  return { surveyor, reportFix, moveTo }
}

test("ignores the previous day's position, and looks up the address again at each new place", async () => {
  storePlace({ lon: 112, lat: 28, time: Date.now() - 86_400_000, address: '漪邑县·旧址' })
  const { surveyor, moveTo } = mountSurveyor()
  expect(surveyor.place.value).toBeUndefined()
  expect(await moveTo(112, '枫坪村')).toEqual([undefined, '漪邑县·枫坪村'])
  // A position that varies by a few metres causes no request.
  expect(await moveTo(112.0001, '溪边')).toEqual(['漪邑县·枫坪村', '漪邑县·枫坪村'])
  expect(await moveTo(112.5, '霁塘社区')).toEqual([undefined, '漪邑县·霁塘社区'])
})

test('looks up the address before the first photo is taken, even if the list has just stored the position', async () => {
  storePlace({ lon: 112, lat: 28, time: Date.now() })
  const { moveTo } = mountSurveyor()
  expect(await moveTo(112, '枫坪村')).toEqual([undefined, '漪邑县·枫坪村'])
})

test('the first position, whose altitude a new point gets, is never one that the phone has kept from an earlier place', () => {
  const onFirstFix = vi.fn()
  const { reportFix } = mountSurveyor(onFirstFix)
  const fix = { lon: 112, lat: 28, accuracy: 5, altitude: 90, time: Date.now() }
  reportFix({ ...fix, altitude: 310, time: Date.now() - 3_600_000 })
  reportFix(fix)
  reportFix({ ...fix, altitude: 91 })
  expect(onFirstFix.mock.calls).toEqual([[fix]])
})
