import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import * as geocoding from '@/api/place/geocoding'
import { useSearchScope } from './useSearchScope'

vi.mock('@/api/place/geocoding')
const cityAt = (city: string) => ({ addressComponent: { city } }) as geocoding.Address

beforeEach(() => void vi.mocked(geocoding.getAddressByLocation).mockResolvedValue(cityAt('岚浦市')))

test('searches in the city around the place, until the user chooses a scope or searches for an area', async () => {
  const place = shallowRef({ lat: 28, lng: 112 })
  const search = effectScope().run(() => useSearchScope(() => place.value))!
  search.changeScope('全国')
  await flushPromises()
  expect([search.scope.value, search.scopes.value]).toEqual(['全国', ['岚浦市', '全国']])

  vi.mocked(geocoding.getAddressByLocation).mockResolvedValueOnce(cityAt('芷川市'))
  await search.moveToArea(113, 28, '芷川')
  place.value = { lat: 27, lng: 111 }
  await flushPromises()
  expect(search.scope.value).toBe('芷川市')
})
