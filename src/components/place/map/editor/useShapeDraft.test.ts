import { beforeEach, expect, test } from 'vitest'
import { currentToast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import { useShapeDraft } from './useShapeDraft'

/** A U shape, open to the north: a line between its arms leaves the field. */
const field: LonLat[] = [
  [0, 0],
  [9, 0],
  [9, 9],
  [6, 9],
  [6, 3],
  [3, 3],
  [3, 9],
  [0, 9],
]
const pond: LonLat[] = [
  [1, 1],
  [2, 1],
  [2, 2],
]

let draft: ReturnType<typeof useShapeDraft>
beforeEach(() => {
  currentToast.value = undefined
  draft = useShapeDraft(() => ['Polygon'])
  draft.start()
})

const tapAll = (points: LonLat[]) => points.forEach(draft.tap)
function cut(points: LonLat[]) {
  draft.goTo('cut')
  tapAll(points)
  draft.finish()
}
const rings = () => draft.shape?.coordinates

test('draws a polygon from three taps on, and takes taps back', () => {
  tapAll(field.slice(0, 2))
  draft.finish()
  expect(draft.step).toBe('draw')
  tapAll([field[2]!, field[3]!])
  draft.undo()
  draft.finish()
  expect(rings()).toEqual([field.slice(0, 3)])
  expect(draft.step).toBe('adjust')
  // If it was finished too early, the drawing continues.
  draft.undo()
  draft.tap(field[3]!)
  draft.finish()
  expect(rings()).toEqual([field.slice(0, 4)])
})

test('lets no border cross itself, not by its last side either', () => {
  tapAll([
    [0, 0],
    [4, 0],
    [4, 4],
    [2, -2],
  ])
  expect(draft.path).toHaveLength(3)
  expect(currentToast.value?.text).toContain('不能交叉')
  draft.tap([6, 1])
  expect(draft.path).toHaveLength(4)
  draft.finish()
  expect(draft.step).toBe('draw')
})

test('cuts a pond out, and one around it in its place', () => {
  draft.load({ type: 'Polygon', coordinates: [field] })
  cut(pond)
  expect(rings()).toEqual([field, pond])
  const lake: LonLat[] = [
    [0.5, 0.5],
    [2.8, 0.5],
    [2.8, 2.8],
    [0.5, 2.4],
  ]
  cut(lake)
  expect(rings()).toEqual([field, lake])
  draft.undo()
  expect(rings()).toEqual([field, pond])
})

test('refuses a cut that would split the field, and keeps what was drawn', () => {
  draft.load({ type: 'Polygon', coordinates: [field] })
  cut([
    [1, 5],
    [8, 5],
    [8, 6],
  ])
  expect(currentToast.value?.text).toContain('分成几块')
  expect(draft).toMatchObject({ step: 'cut', path: { length: 3 } })
  expect(rings()).toEqual([field])
})

test('takes back the taps of a cut alone, never the field around it', () => {
  tapAll(field)
  draft.finish()
  draft.goTo('cut')
  tapAll(pond.slice(0, 1))
  draft.undo()
  draft.undo()
  expect(draft).toMatchObject({ step: 'cut', canUndo: false, isChanged: true })
  expect(rings()).toEqual([field])
})

test('ends a cut that leaves the field', () => {
  draft.load({ type: 'Polygon', coordinates: [field] })
  draft.goTo('cut')
  tapAll([pond[0]!, [4, 5]])
  expect(currentToast.value?.text).toBe('裁切点必须在多边形内部')
  expect(draft).toMatchObject({ step: 'adjust', path: [] })
})

test('brings a removed shape back', () => {
  draft.load({ type: 'Polygon', coordinates: [field] })
  draft.remove()
  expect(draft).toMatchObject({ step: 'draw', shape: undefined })
  draft.undo()
  expect(rings()).toEqual([field])
  draft.remove()
  tapAll(pond)
  draft.cancel()
  expect(draft).toMatchObject({ step: 'adjust', path: [], canUndo: false })
  expect(rings()).toEqual([field])
})

test('offers the village a point and a line too', () => {
  draft = useShapeDraft(() => ['Point', 'LineString', 'Polygon'])
  draft.start()
  expect(draft.step).toBe('choose')
  draft.choose('Point')
  draft.tap([1, 2])
  draft.undo()
  draft.tap([3, 4])
  expect(draft.shape).toEqual({ type: 'Point', coordinates: [3, 4] })
})
