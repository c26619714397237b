import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as geocoding from '@/api/place/geocoding'
import type { LonLat } from '@/utils/coordinates'
import { map } from './engine/fakeMap'
import type { PlaceMapMethods } from './mapRecords'
import PlaceMap from './PlaceMap.vue'

vi.mock('./engine/MapView', () => import('./engine/fakeMap'))

vi.mock('@/api/place/geocoding')
const getAddressMock = vi.mocked(geocoding.getAddressByLocation)
const addressReply = (poi: string) => ({
  addressComponent: { nation: '中国', province: '', city: '', county: '', town: '', poi },
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  getAddressMock.mockResolvedValue(addressReply('村口'))
})
afterEach(() => vi.useRealTimers())

async function mountMap(props: object) {
  const container = mount(PlaceMap, {
    props,
    global: { stubs: { MapSearchBar: true } },
  })
  await vi.dynamicImportSettled()
  await flushPromises()
  return container
}

const confirmPick = async (container: Awaited<ReturnType<typeof mountMap>>) => {
  await container.get('section button').trigger('click')
  await flushPromises()
  return container.emitted('pick')?.at(-1)
}
const drag = async (to: LonLat) => {
  map.moveByUser(to)
  await flushPromises()
}
const start = { latitude: '28.2', longitude: '112.9', address: '老家' }

test('emits the visible area when the map opens, and 1800 ms after the user’s last move', async () => {
  const container = await mountMap({})
  const getReports = () => container.emitted('move')
  expect(getReports()).toEqual([[map.extent]])
  map.moveByUser()
  vi.advanceTimersByTime(1000)
  map.moveByUser()
  vi.advanceTimersByTime(1799)
  expect(getReports()).toHaveLength(1)
  vi.advanceTimersByTime(1)
  expect(getReports()).toHaveLength(2)
})

test('emits the initial place unchanged, but converts a place that the user picks to GCJ-02', async () => {
  const container = await mountMap({ canPick: true, place: start, wgs84: true })
  expect(getAddressMock).not.toHaveBeenCalledWith('112.9', '28.2')
  expect(await confirmPick(container)).toEqual([{ address: '老家', lat: '28.2', lon: '112.9' }])
  await drag([112.95, 28.2])
  const [place] = (await confirmPick(container))!
  expect(place).toMatchObject({ address: '村口' })
  expect(Number(place.lon)).toBeCloseTo(112.9555, 3)
})

test('a tap moves the map only if the user may pick a place', async () => {
  for (const canPick of [false, true]) {
    await mountMap({ canPick, place: start })
    map.onTap.mock.lastCall![0]([112.95, 28.2])
    expect(map.panTo).toHaveBeenCalledTimes(Number(canPick))
  }
})

test('never combines a place with the address of another one', async () => {
  const container = await mountMap({ canPick: true, place: start })
  let sendReply = (_: ReturnType<typeof addressReply>) => {}
  getAddressMock.mockReturnValueOnce(new Promise((resolve) => (sendReply = resolve)))
  await drag([112.95, 28.2])
  getAddressMock.mockRejectedValue(new Error('offline'))
  await drag([112.96, 28.21])
  sendReply(addressReply('旧址'))
  await flushPromises()
  expect(container.text()).toContain('获取地址失败')
  const [place] = (await confirmPick(container))!
  expect(place).toMatchObject({ address: '' })
  expect(Number(place.lat)).toBeCloseTo(28.207, 2)
})

test('after "确定", waits up to 8 seconds for the address, even if the user moves the map meanwhile', async () => {
  const container = await mountMap({ canPick: true, place: start })
  let answer = (_: ReturnType<typeof addressReply>) => {}
  const delayNextReply = () =>
    getAddressMock.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  delayNextReply()
  await drag([112.96, 28.2])
  expect(await confirmPick(container)).toBeUndefined()
  const first = answer
  delayNextReply()
  await drag([112.97, 28.2])
  first(addressReply('旧址'))
  await flushPromises()
  expect(container.emitted('pick')).toBeUndefined()
  answer(addressReply('新址'))
  await flushPromises()
  expect(container.emitted('pick')).toMatchObject([[{ address: '新址' }]])

  delayNextReply()
  await drag([112.98, 28.2])
  await confirmPick(container)
  await vi.advanceTimersByTimeAsync(8000)
  expect(container.emitted('pick')).toMatchObject([{}, [{ address: '' }]])
})

test('a new place from the page moves only an untouched map; "回到原位置" always goes there', async () => {
  const villageOffice = { latitude: 28.1, longitude: 112.8, address: '村委会' }
  const container = await mountMap({ canPick: true, place: {} })
  await container.setProps({ place: start })
  expect(map.moveTo).toHaveBeenCalledOnce()
  await container.trigger('pointerdown')
  await drag([112.95, 28.2])
  await container.setProps({ place: villageOffice })
  expect(map.moveTo).toHaveBeenCalledOnce()
  expect(await confirmPick(container)).toMatchObject([{ address: '村口' }])
  await container.get('[aria-label=回到原位置]').trigger('click')
  expect(map.moveTo).toHaveBeenCalledTimes(2)
  expect(await confirmPick(container)).toMatchObject([{ address: '村委会' }])
})

test('showAddress doesn’t move the map if the user has touched it meanwhile', async () => {
  const container = await mountMap({ place: start })
  const { showAddress } = container.vm as unknown as PlaceMapMethods
  const found = { data: { location: { lon: 113, lat: 28 } } }
  vi.mocked(geocoding.getLocationByAddress).mockResolvedValue(found)
  const showPromise = showAddress('青川市')
  await container.trigger('pointerdown')
  await showPromise
  expect(map.moveTo).not.toHaveBeenCalled()
  await showAddress('青川市')
  expect(map.moveTo).toHaveBeenCalledOnce()
  // The phone's position arrives after the user has chosen a city.
  await container.setProps({ place: { latitude: 28, longitude: 112 } })
  expect(map.moveTo).toHaveBeenCalledOnce()
})

test('a changed place moves the map only if its coordinates differ; goTo also returns to the same place', async () => {
  const container = await mountMap({ place: start })
  await container.setProps({ place: { ...start, address: '' } })
  expect(map.moveTo).not.toHaveBeenCalled()
  const { goTo } = container.vm as unknown as PlaceMapMethods
  goTo({ latitude: 28, longitude: '' })
  expect(map.moveTo).not.toHaveBeenCalled()
  goTo(start)
  expect(map.moveTo).toHaveBeenCalledOnce()
})
