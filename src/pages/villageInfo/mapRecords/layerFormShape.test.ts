import { expect, test } from 'vitest'
import { readShape, toMapData } from '@/components/place/map/editor/drawnShape'
import { isSameShape, keepOtherShapes } from './layerFormShape'

const createStoredPlot = (longitude: number) => {
  const ring = [
    [longitude, 28.2],
    [112.96, 28.2],
    [112.96, 28.21],
    [longitude, 28.2],
  ]
  const geometry = { type: 'Polygon', coordinates: [ring] }
  return { type: 'FeatureCollection', features: [{ id: 7, type: 'Feature', geometry }] }
}

test('a shape that the editor returns in another format is the same one, until it is changed', () => {
  const stored = createStoredPlot(112.95)
  const returned = toMapData(readShape(stored)!)
  expect(returned).not.toEqual(stored)
  expect(isSameShape(stored, returned)).toBe(true)
  expect(isSameShape(createStoredPlot(112.94), returned)).toBe(false)
  expect(isSameShape(null, returned)).toBe(false)
})

test('drawing the first shape again keeps the other shapes of the record', () => {
  const [first, second, drawn] = [112.93, 112.94, 112.95].map(createStoredPlot)
  const stored = { ...first, features: [...first!.features, ...second!.features] }
  const { features } = keepOtherShapes(stored, toMapData(readShape(drawn!)!))
  expect(features).toHaveLength(2)
  expect(features[1]).toEqual(second!.features[0])
})
