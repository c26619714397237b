import { expect, test } from 'vitest'
import type { LonLat } from '@/utils/coordinates'
import { geometryOf, layerOf, mapDataOf, plotDataOf, shapeToEdit } from './drawnShape'

const hectare: LonLat[] = [
  [112.95, 28.2],
  [112.9510193, 28.2],
  [112.9510193, 28.2008983],
  [112.95, 28.2008983],
]
const hole: LonLat[] = [
  [112.9502, 28.2002],
  [112.9504, 28.2002],
  [112.9504, 28.2004],
]

test.each([
  { type: 'Point' as const, coordinates: hectare[0]! },
  { type: 'LineString' as const, coordinates: hole },
  { type: 'Polygon' as const, coordinates: [hectare, hole] },
])('stores a $type as it was drawn, and takes it back to change it', (geometry) => {
  const stored = mapDataOf([layerOf(geometry)])
  const feature = { type: 'Feature', geometry, properties: { cType: geometry.type } }
  expect(stored).toEqual({ type: 'FeatureCollection', features: [feature] })
  expect(geometryOf(shapeToEdit(stored))).toEqual(geometry)
})

test('hands over latitude first, and opens a ring that was stored closed', () => {
  const geometry = { type: 'Polygon', coordinates: [[...hole, hole[0]!]] }
  const shape = shapeToEdit({ features: [{ geometry }] })
  expect(shape).toMatchObject({ type: 'Polygon', mapData: [[[28.2002, 112.9502], {}, {}, {}]] })
  expect(geometryOf(shape)?.coordinates).toEqual([hole])
})

test('has nothing to edit where nothing usable is stored', () => {
  for (const stored of [null, {}, { features: [{ geometry: { type: 'Polygon' } }] }])
    expect(geometryOf(shapeToEdit(stored))).toBeUndefined()
})

test('measures a plot in mu, whatever is cut out of it', () => {
  const area = (rings: LonLat[][]) =>
    plotDataOf([layerOf({ type: 'Polygon', coordinates: rings })]).area
  expect(area([hectare])).toBe('15.00')
  expect(area([hectare.toReversed(), hole])).toBe('15.00')
})
