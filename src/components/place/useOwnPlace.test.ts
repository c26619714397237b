/*
 * Mounts a component that fills a three-field form with the user's position, and compares the
 * form's values in the order address, longitude, latitude. The age of the stored location, the
 * permission and the text typed meanwhile decide what ends up in it. The device reports 113, 29
 * and the store holds 112, 28, so the numbers show the source.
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
import { useOwnPlace } from './useOwnPlace'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const minute = 60_000
const storedLocation = (age: number) => ({
  lon: 112,
  lat: 28,
  time: Date.now() - age,
  address: '枫坪村',
})

beforeEach(() => {
  setActivePinia(createPinia())
  const get = async () => ({ lon: 113, lat: 29, accuracy: 5, altitude: null, time: Date.now() })
  fake(position, { get })
  vi.mocked(getAddressByLocation).mockImplementation(async () => {
    await wait(1)
    throw new Error('silent')
  })
  vi.spyOn(console, 'info').mockReturnValue()
})

async function fillForm({ allowed = true, typed = '' } = {}) {
  fake(permissions, { isGranted: async () => allowed })
  const form = reactive({ dz: '', jd: 0, wd: 0 })
  let filled: Promise<unknown> | undefined
  mount({
    setup() {
      const begin = useOwnPlace(form, ({ address, lon, lat }) => ({
        dz: address,
        jd: lon,
        wd: lat,
      }))
      filled = begin()
      return () => null
    },
  })
  // Typed after `begin` has started but before its result is in, because `setup` runs within
  // `mount`.
  form.dz = typed
  await filled
  return Object.values(form)
}

test('a new record starts with the current position, not with an outdated one', async () => {
  useUserStore().setLocation(storedLocation(minute))
  expect(await fillForm()).toEqual(['枫坪村', 112, 28])
  useUserStore().setLocation(storedLocation(60 * minute))
  // An hour is too old, and without the permission no new position comes, so the form stays as it
  // was.
  expect(await fillForm({ allowed: false })).toEqual(['', 0, 0])
  expect(await fillForm()).toEqual(['', 113, 29])
  // Only the last form needed the lookup: the first used the stored address, the second had no
  // position.
  expect(getAddressByLocation).toHaveBeenCalledOnce()
})

test('the current position doesn’t replace a typed address', async () => {
  useUserStore().setLocation(storedLocation(minute))
  // The typed address also keeps out the coordinates, which would belong to another place.
  expect(await fillForm({ typed: '霁塘社区' })).toEqual(['霁塘社区', 0, 0])
})
