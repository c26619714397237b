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

const existingOutline = { id: 1, rangeList: '[[1,1],[2,1],[2,2]]' }
const start = { latitude: '28.1', longitude: '112.9', address: '老家' }

async function mountMap(props: object) {
  const page = mount(OutlineMap, {
    props: { place: start, ...props },
    global: { stubs: { MapSearchBar: true } },
  })
  await vi.dynamicImportSettled()
  await flushPromises()
  const pressButton = async (name: string) => {
    await page
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')
    await flushPromises()
  }
  const confirmPick = async () => {
    await pressButton('确定')
    return page.emitted('pick')?.at(-1)
  }
  return { page, press: pressButton, confirmPick }
}

const tapTriangle = () => [map.tap([5, 5]), map.tap([6, 5]), map.tap([6, 6])]

async function drawTriangle() {
  tapTriangle()
  map.longPress()
  await flushPromises()
}

test('emits the existing outlines unchanged, then the drawn ones, closed by their first points', async () => {
  const { press, confirmPick } = await mountMap({ outlines: [existingOutline] })
  await press('画面')
  // While the user draws, a double tap adds two vertices instead of zooming.
  expect(map.setDoubleTapZoom).toHaveBeenLastCalledWith(false)
  map.tap([9, 9])
  await press('撤销')
  await drawTriangle()
  // The long press has ended the drawing, so further taps draw nothing.
  await drawTriangle()
  expect((await confirmPick())![1]).toEqual([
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
  expect((await confirmPick())![1]).toEqual([])

  // "确定" also finishes the outline that the user is drawing.
  await press('画面')
  tapTriangle()
  expect((await confirmPick())![1]).toMatchObject([{ length: 4 }])
})

test('picks the initial place until the map moves, then the centre of the map', async () => {
  const { page, confirmPick } = await mountMap({})
  expect(await confirmPick()).toEqual([{ address: '老家', lat: '28.1', lon: '112.9' }, []])
  map.moveByUser([112.95, 28.2])
  expect(await confirmPick()).toEqual([{ address: '村口', lat: 28.2, lon: 112.95 }, []])
  await page.get('[aria-label=回到原位置]').trigger('click')
  expect(await confirmPick()).toMatchObject([{ address: '老家' }, []])
})

test('opens at the initial place, with the outlines in view around it', async () => {
  await mountMap({ outlines: [existingOutline] })
  const points = map.fit.mock.lastCall![0]
  const longitudes = points.map(([longitude]) => longitude)
  expect((Math.min(...longitudes) + Math.max(...longitudes)) / 2).toBeCloseTo(112.9)
  expect(map.moveTo).toHaveBeenLastCalledWith([112.9, 28.1])
})
