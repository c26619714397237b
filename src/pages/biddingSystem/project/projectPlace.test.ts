import { expect, test } from 'vitest'
import { outlinesOf, useProjectPlace } from './projectPlace'

const project = (jzd?: string) => ({ id: '1', xmid: 'T1', xmmc: '', jzd })
const createPlot = (geoJson: unknown) => ({ name: '', geoJson: JSON.stringify(geoJson) })
const getRings = (...args: Parameters<typeof outlinesOf>) =>
  outlinesOf(...args).map(({ rangeList }) => rangeList)

test("prefers the outlines of surveyed plots to the one in the project's record", () => {
  const ring = [
    [112.9, 28.1],
    [113, 28.2],
    [113.1, 28.3],
  ]
  const plot = createPlot({ type: 'Polygon', coordinates: [ring] })
  const road = createPlot({ type: 'LineString', coordinates: ring })
  const malformedPlot = { name: '', geoJson: '{' }
  const jzd = '28.1:112.9;28.2:113.0;28.3:113.1;'
  expect(getRings(project(jzd), [road, plot, malformedPlot])).toEqual([JSON.stringify(ring)])
  expect(getRings(project(jzd), [road])).toEqual(['[[112.9,28.1],[113,28.2],[113.1,28.3]]'])
  expect(getRings(project('28.1;28.2,28.3'), [])).toEqual([])
  expect(getRings(project(), [])).toEqual([])
})

test('without a position in its record, a project lies at the centre of its outline', () => {
  const outlines = outlinesOf(project('28:112;28:114;30:114;30:112'), [])
  const getCentre = (position: object) =>
    useProjectPlace(() => ({ project: { ...project(), ...position }, outlines })).value?.centre
  expect(getCentre({ jd: '', wd: '' })).toEqual({ longitude: 113, latitude: 29 })
  expect(getCentre({ jd: '112.5', wd: '28.5' })).toEqual({ longitude: 112.5, latitude: 28.5 })
})
