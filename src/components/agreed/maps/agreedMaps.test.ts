import { flushPromises, mount, shallowMount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import ShapeEditor from '../../place/map/editor/ShapeEditor.vue'
import { map } from '../../place/map/engine/fakeMap'
import type { Geometry } from '../../place/map/engine/mapGeometry'
import { FarmTMapByAPP, SubsifyTMapByAPP, VillageTMapByAPP } from './featureMaps'
import MapContainer from './MapContainer.vue'
import type { MapContainerMethods } from './mapContainers'
import OpenLayerMap from './OpenLayerMap.vue'
import { VillageTMapEditorByAPP } from './shapeEditors'
import TiandituMapContainer from './TiandituMapContainer.vue'

vi.mock('../../place/map/engine/MapView', () => import('../../place/map/engine/fakeMap'))
vi.mock('@/api/place/geocoding')
beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(getAddressByLocation).mockResolvedValue({})
})

async function mountMap(component: Component, props: object) {
  const page = mount(component, { props })
  await vi.dynamicImportSettled()
  await flushPromises()
  return page
}

const createPlot = (id: number) => {
  const corners = [
    [id, 0],
    [id + 1, 0],
    [id, 1],
  ]
  const geometry = { type: 'Polygon', coordinates: [corners] }
  return {
    mapData: JSON.stringify({ features: [{ geometry }] }),
    label: `${id}号地`,
    iData: { id, isChecked: false },
  }
}
const getDrawnPlots = () => map.showShapes.mock.calls.findLast(([, group]) => !group)![0]

test.each([
  [FarmTMapByAPP, true, '#00B42A'],
  [SubsifyTMapByAPP, false, '#F3AC87'],
  [VillageTMapByAPP, false, '#F3AC87'],
])(
  'a tap on a plot emits `check`; only the farm map toggles the plot',
  async (component, isChecked, fill) => {
    const drawData = [createPlot(1), createPlot(2)]
    const page = await mountMap(component, { drawData })
    getDrawnPlots()[1]!.onTap!()
    await flushPromises()
    expect(page.emitted('check')).toEqual([[{ id: 2, isChecked }]])
    expect(getDrawnPlots().map(({ style }) => style.fillColor)).toEqual(['#F3AC87', fill])
    expect(drawData[1]!.iData.isChecked).toBe(false)
  },
)

test('after `updateCenterRef`, a feature map ignores new data until the centre is reset', async () => {
  const page = await mountMap(VillageTMapByAPP, { drawData: [createPlot(1)] })
  const { updateCenterRef } = page.vm as unknown as {
    updateCenterRef: (centre: unknown, type: string) => void
  }
  updateCenterRef([112, 28], 'Point')
  expect(map.moveTo).toHaveBeenLastCalledWith([112, 28], 16)
  await page.setProps({ drawData: [createPlot(1), createPlot(2)] })
  expect(getDrawnPlots()).toHaveLength(1)
  updateCenterRef({}, '')
  await flushPromises()
  expect(getDrawnPlots()).toHaveLength(2)
})

test('the shape editor reads latitude-first pairs and emits lat/lng objects', () => {
  const mapData = [
    [28, 112],
    [29, 113],
  ]
  const page = shallowMount(VillageTMapEditorByAPP, {
    props: { drawData: { type: 'LineString', mapData } },
  })
  const editor = page.getComponent(ShapeEditor)
  const shape = editor.props('shape') as Geometry
  expect(shape.coordinates[0]).toEqual([112, 28])
  editor.vm.$emit('save', shape)
  const layer = [
    { lat: 28, lng: 112 },
    { lat: 29, lng: 113 },
  ]
  expect(page.emitted('submit')).toEqual([[{ layers: [layer] }]])
})

const place = { latitude: 28.2, longitude: 112.95, address: '老家' }
const outline = { id: 1, rangeList: '[[1,1],[2,1],[2,2]]' }
const corners = [
  [112, 28],
  [113, 29],
]

test('MapContainer without cards emits picks but no corners; it keeps outlines if their list is emptied', async () => {
  const page = await mountMap(MapContainer, {
    now_location: place,
    showToll: true,
    isReturnLocationShow: false,
    now_Polygon: [outline, { id: 2, rangeList: 'x' }],
  })
  await page.setProps({ now_Polygon: [] })
  expect(map.showOutlines.mock.calls.map(([rings]) => rings.length)).toEqual([1])
  expect(page.find('[aria-label=回到原位置]').exists()).toBe(false)
  await page.get('section button').trigger('click')
  await flushPromises()
  const pick = { addressName: '老家', lat: 28.2, lon: 112.95, range: [] }
  expect(page.emitted()).toEqual({ getXXDZData: [[pick, 0]], click: [expect.anything()] })
})

test('TiandituMapContainer emits the corners of its view; if read-only, it emits taps', async () => {
  const page = await mountMap(TiandituMapContainer, { now_location: place, readOnly: true })
  expect(page.emitted('handelJWDFW')).toEqual([[corners, '']])
  expect(page.find('section').exists()).toBe(false)
  await page.get('.mask').trigger('click')
  expect(page.emitted('readMaskClick')).toHaveLength(1)
})

const getOutlineCounts = () =>
  map.showShapes.mock.calls.filter(([, group]) => !group).map(([shapes]) => shapes.length)

test('OpenLayerMap keeps its outlines if `now_Polygon` is undefined, and removes them if it is null', async () => {
  const page = await mountMap(OpenLayerMap, { now_location: place, now_Polygon: [outline] })
  await page.setProps({ now_Polygon: undefined })
  expect(getOutlineCounts()).toEqual([1])
  await page.setProps({ now_Polygon: null })
  expect(getOutlineCounts()).toEqual([1, 0])
})

test('OpenLayerMap waits for a `now_location`; a later one doesn’t move it, but `changeLocation` does', async () => {
  const page = await mountMap(OpenLayerMap, { now_location: {} })
  expect(page.find('.container').exists()).toBe(false)
  await page.setProps({ now_location: place })
  await vi.dynamicImportSettled()
  await flushPromises()
  await page.setProps({ now_location: { latitude: 29, longitude: 113 } })
  expect(map.moveTo).not.toHaveBeenCalled()
  ;(page.vm as unknown as MapContainerMethods).changeLocation({ latitude: 29, longitude: 113 })
  expect(map.moveTo).toHaveBeenCalledWith([113, 29], 16)
  expect(page.emitted('handelJWDFW')).toEqual([[corners, undefined]])
})
