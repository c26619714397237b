import { expect, test } from 'vitest'
import { outlinesOf } from './projectPlace'

const project = (jzd?: string) => ({ id: '1', xmid: 'T1', xmmc: '', jzd })
const scope = (geoJson: unknown) => ({ name: '', geoJson: JSON.stringify(geoJson) })
const rings = (...given: Parameters<typeof outlinesOf>) =>
  outlinesOf(...given).map(({ rangeList }) => rangeList)

test('prefers surveyed plots to the boundary stored in the record', () => {
  const ring = [
    [112.9, 28.1],
    [113, 28.2],
    [113.1, 28.3],
  ]
  const plot = scope({ type: 'Polygon', coordinates: [ring] })
  const road = scope({ type: 'LineString', coordinates: ring })
  const malformedPlot = { name: '', geoJson: '{' }
  const jzd = '28.1:112.9;28.2:113.0;28.3:113.1;'
  expect(rings(project(jzd), [road, plot, malformedPlot])).toEqual([JSON.stringify(ring)])
  expect(rings(project(jzd), [road])).toEqual(['[[112.9,28.1],[113,28.2],[113.1,28.3]]'])
  expect(rings(project('28.1;28.2,28.3'), [])).toEqual([])
  expect(rings(project(), [])).toEqual([])
})
