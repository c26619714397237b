import { expect, test } from 'vitest'
import { readShape, toMapData } from '@/components/place/map/editor/drawnShape'
import { isSameShape } from './layerFormShape'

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
