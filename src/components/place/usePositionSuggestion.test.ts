/*
 * Runs `usePositionSuggestion` inside a mounted component and checks which values end up in a
 * three-field form. The place comes from either the location in the user store or the faked device
 * position, and the address lookup fails in each test. `fillForm` plays one visit to a new record
 * and returns the field values in the order `dz`, `jd`, `wd`.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import { fake } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { position } from '@/device/position'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { usePositionSuggestion } from './usePositionSuggestion'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const minuteMs = 60_000
const storedLocation = (ageMs: number) => ({
  lon: 112,
  lat: 28,
  time: Date.now() - ageMs,
  address: '枫坪村',
})

beforeEach(() => {
  setActivePinia(createPinia())
  const get = async () => ({ lon: 113, lat: 29, accuracy: 5, altitude: null, time: Date.now() })
  fake(position, { get })
  // The lookup rejects only after a short wait, so the fill has to cope with a late failure and
  // still deliver the coordinates.
  vi.mocked(getAddressByLocation).mockImplementation(async () => {
    await wait(1)
    throw new Error('silent')
  })
  vi.spyOn(console, 'info').mockReturnValue()
})

async function fillForm({ isPermitted = true, typedAddress = '' } = {}) {
  fake(permissions, { isGranted: async () => isPermitted })
  const form = reactive({ dz: '', jd: 0, wd: 0 })
  let prefillPromise: Promise<unknown> | undefined
  mount({
    setup() {
      const prefill = usePositionSuggestion(form, ({ address, lon, lat }) => ({
        dz: address,
        jd: lon,
        wd: lat,
      }))
      // `setup` must return its render function synchronously, so the promise is kept outside for
      // `fillForm` to await.
      prefillPromise = prefill()
      return () => null
    },
  })
  // This runs while the prefill is still pending, like a user typing during the search. The
  // default '' equals the initial value and so changes nothing.
  form.dz = typedAddress
  await prefillPromise
  return Object.values(form)
}

// A location one minute old is used as it is, with its address. At 60 minutes it no longer counts:
// without the permission the form stays empty, and with it the device's 113/29 arrives without an
// address. Only this last fill reaches the lookup, hence one call.
test('fills a new record with the current position, not with an outdated one', async () => {
  useUserStore().setLocation(storedLocation(minuteMs))
  expect(await fillForm()).toEqual(['枫坪村', 112, 28])
  useUserStore().setLocation(storedLocation(60 * minuteMs))
  expect(await fillForm({ isPermitted: false })).toEqual(['', 0, 0])
  expect(await fillForm()).toEqual(['', 113, 29])
  expect(getAddressByLocation).toHaveBeenCalledOnce()
})

test('doesn’t replace a typed address with the current position', async () => {
  useUserStore().setLocation(storedLocation(minuteMs))
  expect(await fillForm({ typedAddress: '霁塘社区' })).toEqual(['霁塘社区', 0, 0])
})
