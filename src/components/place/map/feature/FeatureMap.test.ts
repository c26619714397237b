import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { getRegionAt } from '@/api/place/regionOutline'
import { map } from '../engine/fakeMap'
import FeatureMap from './FeatureMap.vue'
import type { FeatureMapMethods, FeatureMapName } from './mapFeatures'

vi.mock('../engine/MapView', () => import('../engine/fakeMap'))
vi.mock('@/api/place/regionOutline')

const location = { longitude: 112.9, latitude: '28.2', label: '村委会' }
const item = (id: number) => ({
  mapData: JSON.stringify({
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
  iData: { id, isChecked: false },
})

beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(getRegionAt).mockResolvedValue(undefined)
})

async function show(kind: FeatureMapName, props: object) {
  const container = mount(FeatureMap, { props: { kind, ...props } })
  await vi.dynamicImportSettled()
  await flushPromises()
  return container
}
const plots = () => map.showShapes.mock.calls.findLast(([, group]) => !group)![0]
const placePins = () => map.showPins.mock.calls.findLast(([, group]) => group === 'place')![0]
const fills = () => plots().map(({ style }) => style.fillColor)

test.each([
  ['FarmTMapByAPP', true, '#00B42A'],
  ['SubsifyTMapByAPP', false, '#F3AC87'],
  ['VillageTMapByAPP', false, '#F3AC87'],
] as const)('%s answers a tap on a plot by its own rule', async (kind, isChecked, fill) => {
  const drawData = [item(1), item(2)]
  const container = await show(kind, { drawData })
  plots()[1]!.tapped!()
  await flushPromises()
  expect(container.emitted('check')).toEqual([[{ id: 2, isChecked }]])
  expect(fills()).toEqual(['#F3AC87', fill])
  expect(drawData[1]!.iData.isChecked).toBe(false)
  expect(map.fit).toHaveBeenCalledOnce()
})

test('shows the place while there is nothing else to show', async () => {
  const container = await show('VillageTMapByAPP', { location })
  expect(map.moveTo).toHaveBeenLastCalledWith([112.9, 28.2], 15)
  placePins()[0]!.tapped!()
  expect(container.emitted('markerCheck')).toEqual([[location]])
  await container.setProps({ drawData: [item(1)] })
  expect(placePins()).toEqual([])
  expect(map.fit).toHaveBeenCalledOnce()
})

test('stays at one shape until the page lets go', async () => {
  const container = await show('VillageTMapByAPP', { drawData: [item(1)] })
  const { updateCenterRef } = container.vm as unknown as FeatureMapMethods
  updateCenterRef([112, 28], 'Point')
  await flushPromises()
  expect(map.moveTo).toHaveBeenLastCalledWith([112, 28], 16)
  await container.setProps({ drawData: [item(1), item(2)] })
  expect(plots()).toHaveLength(1)
  expect(map.fit).toHaveBeenCalledOnce()
  updateCenterRef({}, '')
  await flushPromises()
  expect(plots()).toHaveLength(2)
  expect(map.fit).toHaveBeenCalledTimes(2)
})

test('goes to a shape that was named before the map had opened', async () => {
  const page = mount(FeatureMap, { props: { kind: 'VillageTMapByAPP', location } })
  ;(page.vm as unknown as FeatureMapMethods).updateCenterRef([112, 28], 'Point')
  await vi.dynamicImportSettled()
  await flushPromises()
  expect(map.moveTo.mock.calls).toEqual([[[112, 28], 16]])
})

test('asks for a border only where the page wants one and has none', async () => {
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
  await show('FarmTMapByAPP', { location })
  await show('FarmTMapByAPP', { location, regionLine: { geometry } })
  expect(getRegionAt).not.toHaveBeenCalled()
  expect(border()).toHaveLength(1)
  await show('FarmTMapByAPP', { location: { ...location, latitude: 0 }, regionLine: {} })
  expect(getRegionAt).not.toHaveBeenCalled()
  vi.mocked(getRegionAt).mockResolvedValue({ geometry })
  await show('FarmTMapByAPP', { location, regionLine: {} })
  expect(getRegionAt).toHaveBeenCalledExactlyOnceWith(112.9, 28.2)
  expect(border()[0]!.geometry.coordinates).toEqual(geometry.coordinates[0]![0])
})
