import { Path } from 'leaflet'
import { expect, test, vi } from 'vitest'
import type { Shape } from './mapDrawings'
import { ShapeCanvas } from './ShapeCanvas'
import { ShapeGroup } from './ShapeGroup'

const geometryAt = (x: number): Shape['geometry'] => ({
  type: 'LineString',
  coordinates: [
    [x, 0],
    [x, 1],
  ],
})
const [here, there] = [geometryAt(1), geometryAt(2)]

test('restyles only shapes whose style has changed', () => {
  const group = new ShapeGroup(new ShapeCanvas())
  const paths = () => group.getLayers().filter((layer): layer is Path => layer instanceof Path)
  const shape = (geometry: Shape['geometry'], color: string) => ({
    geometry,
    style: { color },
  })
  group.show([shape(here, 'red'), shape(there, 'red')])
  const before = paths()
  const restyled = before.map((path) => vi.spyOn(path, 'setStyle'))
  group.show([shape(here, 'red'), shape(there, 'green')])
  expect(paths()).toEqual(before)
  expect(restyled.map((spy) => spy.mock.calls.length)).toEqual([0, 1])

  group.show([shape(there, 'green')])
  expect(paths()).toHaveLength(1)
})
