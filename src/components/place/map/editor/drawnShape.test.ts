/*
 * Converts shapes to the stored formats and reads them back. The test rings leave out the repeated
 * last point, as `readShape` does for the editor, so a round trip returns an equal geometry.
 */
import { expect, test } from 'vitest'
import type { LonLat } from '@/utils/coordinates'
import { readShape, toMapData, toPlotData } from './drawnShape'

/**
 * About 100 m by 100 m: at latitude 28.2, a degree of longitude is shorter than one of latitude,
 * hence 0.0010193° east but 0.0008983° north. That makes 10,000 m², or 15 mu.
 */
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
])('converts a $type to the stored format and back', (geometry) => {
  const stored = toMapData(geometry)
  const feature = { type: 'Feature', geometry, properties: { cType: geometry.type } }
  expect(stored).toEqual({ type: 'FeatureCollection', features: [feature] })
  expect(readShape(stored)).toEqual(geometry)
})

test('removes the repeated last point of a stored ring', () => {
  const geometry = { type: 'Polygon', coordinates: [[...hole, hole[0]!]] }
  expect(readShape({ features: [{ geometry }] })?.coordinates).toEqual([hole])
})

test('returns undefined if no usable shape is stored', () => {
  for (const stored of [null, {}, { features: [{ geometry: { type: 'Polygon' } }] }])
    expect(readShape(stored)).toBeUndefined()
})

test('returns the area of a plot in mu, including its holes', () => {
  const area = (coordinates: LonLat[][]) => toPlotData({ type: 'Polygon', coordinates }).area
  expect(area([hectare])).toBe('15.00')
  // Reversing the outline must not make the area negative, and the hole must not reduce it.
  expect(area([hectare.toReversed(), hole])).toBe('15.00')
})
