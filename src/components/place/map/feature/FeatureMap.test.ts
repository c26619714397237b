import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { getRegionAt } from '@/api/place/regionOutline'
import { map } from '../engine/fakeMap'
import FeatureMap from './FeatureMap.vue'
import type { FeatureMapMethods } from './mapDrawing'

vi.mock('../engine/MapView', () => import('../engine/fakeMap'))
vi.mock('@/api/place/regionOutline')

const place = { longitude: 112.9, latitude: '28.2', label: '村委会' }
const createPlot = (id: number) => ({
  shape: JSON.stringify({
    features: [
      {
        geometry: {
          type: 'Polygon',
          coordinates: [
            [
              [id, 0],
              [id + 1, 0],
              [id, 1],
            ],
          ],
        },
      },
    ],
  }),
  label: `${id}号地`,
  item: id,
})

beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(getRegionAt).mockResolvedValue(undefined)
})

async function mountMap(props: Record<string, unknown>) {
  const container = mount(FeatureMap, { props })
  await vi.dynamicImportSettled()
  await flushPromises()
  return container
}
const plots = () => map.showShapes.mock.calls.findLast(([, group]) => !group)![0]
const placePins = () => map.showPins.mock.calls.findLast(([, group]) => group === 'place')![0]

test('a tap on a plot emits its item; highlighting the plot doesn’t move the map', async () => {
  const container = await mountMap({ drawings: [createPlot(1), createPlot(2)] })
  plots()[1]!.onTap!()
  expect(container.emitted('choose')).toEqual([[2, 'Polygon']])
  await container.setProps({ drawings: [createPlot(1), { ...createPlot(2), chosen: true }] })
  expect(plots().map(({ style }) => style.fillColor)).toEqual(['#F3AC87', '#00B42A'])
  expect(map.fit).toHaveBeenCalledOnce()
})

test('by default, shows the place only without drawings; a new place doesn’t move a touched map', async () => {
  const container = await mountMap({ place })
  expect(map.moveTo).toHaveBeenLastCalledWith([112.9, 28.2], 15)
  await container.trigger('pointerdown')
  await container.setProps({ place: { ...place, latitude: 28.3 } })
  expect(map.moveTo).toHaveBeenCalledOnce()
  await container.setProps({ drawings: [createPlot(1)] })
  expect(placePins()).toEqual([])
  expect(map.fit).toHaveBeenCalledOnce()
})

test('goTo also works before the map has opened, and its position is kept until the drawings change', async () => {
  const container = mount(FeatureMap, { props: { place } })
  ;(container.vm as unknown as FeatureMapMethods).goTo([112, 28], 16)
  await vi.dynamicImportSettled()
  await flushPromises()
  expect(map.moveTo.mock.calls).toEqual([[[112, 28], 16]])
  await container.setProps({ drawings: [createPlot(1)] })
  expect(map.fit).toHaveBeenCalledOnce()
})

test('requests the region’s border only if `border` is set but has no geometry, and the place has coordinates', async () => {
  const geometry = {
    type: 'MultiPolygon',
    coordinates: [
      [
        [
          [1, 1],
          [2, 1],
          [2, 2],
        ],
      ],
    ],
  }
  const border = () => map.showShapes.mock.calls.findLast(([, group]) => group === 'region')![0]
  await mountMap({ place })
  await mountMap({ place, border: { geometry } })
  expect(getRegionAt).not.toHaveBeenCalled()
  expect(border()).toHaveLength(1)
  await mountMap({ place: { ...place, latitude: 0 }, border: {} })
  expect(getRegionAt).not.toHaveBeenCalled()
  vi.mocked(getRegionAt).mockResolvedValue({ geometry })
  await mountMap({ place, border: {} })
  expect(getRegionAt).toHaveBeenCalledExactlyOnceWith(112.9, 28.2)
  expect(border()[0]!.geometry.coordinates).toEqual(geometry.coordinates[0]![0])
})
