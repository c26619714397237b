import { flushPromises, mount, shallowMount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import ShapeEditor from '../place/map/editor/ShapeEditor.vue'
import { map } from '../place/map/engine/fakeMap'
import type { Geometry } from '../place/map/engine/mapGeometry'
import { FarmTMapByAPP, SubsifyTMapByAPP, VillageTMapByAPP } from './featureMaps'
import { VillageTMapEditorByAPP } from './shapeEditors'

vi.mock('../place/map/engine/MapView', () => import('../place/map/engine/fakeMap'))
beforeEach(() => void vi.clearAllMocks())

async function show(component: Component, props: object) {
  const page = mount(component, { props })
  await vi.dynamicImportSettled()
  await flushPromises()
  return page
}

const plot = (id: number) => {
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
const plots = () => map.showShapes.mock.calls.findLast(([, group]) => !group)![0]

test.each([
  [FarmTMapByAPP, true, '#00B42A'],
  [SubsifyTMapByAPP, false, '#F3AC87'],
  [VillageTMapByAPP, false, '#F3AC87'],
])('a feature map answers a tap on a plot by its own rule', async (component, isChecked, fill) => {
  const drawData = [plot(1), plot(2)]
  const page = await show(component, { drawData })
  plots()[1]!.tapped!()
  await flushPromises()
  expect(page.emitted('check')).toEqual([[{ id: 2, isChecked }]])
  expect(plots().map(({ style }) => style.fillColor)).toEqual(['#F3AC87', fill])
  expect(drawData[1]!.iData.isChecked).toBe(false)
})

test('a feature map stays at one shape until the page lets go', async () => {
  const page = await show(VillageTMapByAPP, { drawData: [plot(1)] })
  const { updateCenterRef } = page.vm as unknown as {
    updateCenterRef: (centre: unknown, type: string) => void
  }
  updateCenterRef([112, 28], 'Point')
  expect(map.moveTo).toHaveBeenLastCalledWith([112, 28], 16)
  await page.setProps({ drawData: [plot(1), plot(2)] })
  expect(plots()).toHaveLength(1)
  updateCenterRef({}, '')
  await flushPromises()
  expect(plots()).toHaveLength(2)
})

test('an editor takes and gives latitude first', () => {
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
