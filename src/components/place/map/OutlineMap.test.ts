import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import * as geocoding from '@/api/place/geocoding'
import { map } from './engine/fakeMap'
import OutlineMap from './OutlineMap.vue'

vi.mock('./engine/MapView', () => import('./engine/fakeMap'))
vi.mock('@/api/place/geocoding')

beforeEach(() => {
  vi.mocked(geocoding.getAddressByLocation).mockResolvedValue({
    addressComponent: { nation: '中国', province: '', city: '', county: '', town: '', poi: '村口' },
  })
})

const givenOutline = { id: 1, rangeList: '[[1,1],[2,1],[2,2]]' }
const start = { latitude: '28.1', longitude: '112.9', address: '老家' }

async function mountMap(props: object) {
  const page = mount(OutlineMap, {
    props: { place: start, ...props },
    global: { stubs: { MapSearchBar: true } },
  })
  await vi.dynamicImportSettled()
  await flushPromises()
  const press = async (name: string) => {
    await page
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')
    await flushPromises()
  }
  const confirmed = async () => {
    await press('确定')
    return page.emitted('pick')?.at(-1)
  }
  return { page, press, confirmed }
}

const tapTriangle = () => [map.tap([5, 5]), map.tap([6, 5]), map.tap([6, 6])]

async function drawTriangle() {
  tapTriangle()
  map.press()
  await flushPromises()
}

test('emits the given outlines, then the drawn ones, which are closed', async () => {
  const { press, confirmed } = await mountMap({ outlines: [givenOutline] })
  await press('画面')
  // A double tap adds two vertices.
  expect(map.zoomByDoubleTap).toHaveBeenLastCalledWith(false)
  map.tap([9, 9])
  await press('撤销')
  await drawTriangle()
  // Without the tool, taps draw nothing.
  await drawTriangle()
  expect((await confirmed())![1]).toEqual([
    [
      [1, 1],
      [2, 1],
      [2, 2],
    ],
    [
      [5, 5],
      [6, 5],
      [6, 6],
      [5, 5],
    ],
  ])
  await press('清空')
  expect((await confirmed())![1]).toEqual([])

  // An unfinished outline is included as it is.
  await press('画面')
  tapTriangle()
  expect((await confirmed())![1]).toMatchObject([{ length: 4 }])
})

test('confirms the given start until the map moves, then the centre of the map', async () => {
  const { confirmed } = await mountMap({})
  expect(await confirmed()).toEqual([{ address: '老家', lat: '28.1', lon: '112.9' }, []])
  map.userMoves([112.95, 28.2])
  expect(await confirmed()).toEqual([{ address: '村口', lat: 28.2, lon: 112.95 }, []])
})
