import { flushPromises, mount, shallowMount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { getAddressByLocation, getLocationByAddress } from '@/api/place/geocoding'
import { wgs84ToGcj02 } from '@/utils/coordinates'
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

test('a position that arrives late keeps the plots that the user has chosen', async () => {
  const page = await mountMap(FarmTMapByAPP, { drawData: [createPlot(1)] })
  getDrawnPlots()[0]!.onTap!()
  await page.setProps({ location: place })
  getDrawnPlots()[0]!.onTap!()
  const choices = page.emitted('check')!.map(([plot]) => (plot as { isChecked: boolean }).isChecked)
  expect(choices).toEqual([true, false])
})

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

test('OpenLayerMap returns the drawn outline with the picked place, but not a deleted one', async () => {
  const page = await mountMap(OpenLayerMap, { now_location: place, showToll: true })
  const press = async (name: string) => {
    const button = page.findAll('button').find((element) => element.text() === name)
    await button!.trigger('click')
    await flushPromises()
  }
  const getOutline = () => (page.emitted('getXXDZData')!.at(-1)![0] as { range: unknown[] }).range
  await press('画面')
  for (const corner of [1, 2, 3]) map.tap([corner, corner ** 2])
  await press('确定')
  expect(getOutline()).toHaveLength(4)
  await press('删除')
  await press('确定')
  expect(getOutline()).toEqual([])
})

test.each([MapContainer, OpenLayerMap, TiandituMapContainer, FarmTMapByAPP])(
  'a map whose lists are null shows no points (map %#)',
  async (component) => {
    const lists = { pointMarkList: null, now_Polygon: null, drawData: null }
    const page = await mountMap(component, { now_location: place, isMapDetailShow: true, ...lists })
    const methods = page.vm as unknown as Partial<MapContainerMethods>
    methods.getdetailList?.(null)
    expect(map.showPins.mock.calls.flatMap(([pins]) => pins)).toEqual([])
  },
)

test('MapContainer returns a place found by its address in the coordinate system of its props', async () => {
  vi.mocked(getLocationByAddress).mockResolvedValue({ data: { location: { lon: 112, lat: 28 } } })
  const page = await mountMap(MapContainer, { now_location: place, showToll: true })
  await (page.vm as unknown as MapContainerMethods).getLocationData('枫坪村')
  await page.get('section button').trigger('click')
  await flushPromises()
  expect(page.emitted('getLocationData')).toEqual([[{ lon: 112, lat: 28 }]])
  const [lon, lat] = wgs84ToGcj02(112, 28).map((degrees) => Number(degrees.toFixed(6)))
  expect(page.emitted('getXXDZData')).toMatchObject([[{ lon, lat }, 0]])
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
