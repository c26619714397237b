import { expect, test } from 'vitest'
import { gcj02ToWgs84, wgs84ToGcj02 } from './coordinates'

test('converts WGS-84 coordinates to GCJ-02, whether they are numbers or strings', () => {
  const [lon, lat] = wgs84ToGcj02(116.404, 39.915)
  expect(lon).toBeCloseTo(116.410244, 6)
  expect(lat).toBeCloseTo(39.916404, 6)
  expect(wgs84ToGcj02('116.404', '39.915')).toEqual([lon, lat])
})

test.each([
  [73.6, 39.4],
  [112.955088, 28.19711],
  [109.5, 18.2],
  [134.7, 48.4],
])('converts %d, %d to GCJ-02 and back', (lon, lat) => {
  const [backLon, backLat] = gcj02ToWgs84(...wgs84ToGcj02(lon, lat))
  expect(backLon).toBeCloseTo(lon, 7)
  expect(backLat).toBeCloseTo(lat, 7)
})

test('coordinates far from China stay unchanged', () => {
  expect(wgs84ToGcj02(2.35, 48.85)).toEqual([2.35, 48.85])
  expect(gcj02ToWgs84(2.35, 48.85)).toEqual([2.35, 48.85])
})
