import { Path } from 'leaflet'
import { expect, test, vi } from 'vitest'
import type { Shape } from './leafletLayers'
import { ShapeCanvas } from './ShapeCanvas'
import { ShapeGroup } from './ShapeGroup'

const geometryAt = (x: number): Shape['geometry'] => ({
  type: 'LineString',
  coordinates: [
    [x, 0],
    [x, 1],
  ],
})
const [firstGeometry, secondGeometry] = [geometryAt(1), geometryAt(2)]

test('restyles only shapes whose style has changed', () => {
  const group = new ShapeGroup(new ShapeCanvas())
  const paths = () => group.getLayers().filter((layer): layer is Path => layer instanceof Path)
  const shape = (geometry: Shape['geometry'], color: string) => ({
    geometry,
    style: { color },
  })
  group.show([shape(firstGeometry, 'red'), shape(secondGeometry, 'red')])
  const before = paths()
  const setStyleSpies = before.map((path) => vi.spyOn(path, 'setStyle'))
  group.show([shape(firstGeometry, 'red'), shape(secondGeometry, 'green')])
  expect(paths()).toEqual(before)
  expect(setStyleSpies.map((spy) => spy.mock.calls.length)).toEqual([0, 1])

  group.show([shape(secondGeometry, 'green')])
  expect(paths()).toHaveLength(1)
})
