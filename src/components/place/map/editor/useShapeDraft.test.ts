/*
 * Plays through drawing, cutting, undoing and cancelling as a user would, by calling the draft's
 * methods in the order of the taps. Each test gets a new draft that is already in the step 'draw',
 * since a single allowed type skips 'choose'. Tests that edit an existing plot call `loadShape`
 * first, which also empties the undo history. Results are read from the draft's state and from the
 * shared toast.
 */
import { beforeEach, expect, test } from 'vitest'
import { currentToast } from '@/app/messages'
import type { LonLat } from '@/utils/coordinates'
import { useShapeDraft } from './useShapeDraft'

/** A U-shaped plot, open to the north: a line between its arms runs outside the plot. */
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
  // The toast outlives a draft, so a message from an earlier test could otherwise satisfy an
  // expectation.
  currentToast.value = undefined
  draft = useShapeDraft(() => ['Polygon'])
  draft.startDrawing()
})

const tapAll = (points: LonLat[]) => points.forEach(draft.tap)
function cut(points: LonLat[]) {
  draft.goTo('cut')
  tapAll(points)
  draft.finish()
}
const rings = () => draft.shape?.coordinates

test('a polygon needs three points to be finished; undo removes the last point', () => {
  tapAll(field.slice(0, 2))
  draft.finish()
  expect(draft.step).toBe('draw')
  // The refused `finish` has kept the first two points, so these make four, and the undo leaves
  // three.
  tapAll([field[2]!, field[3]!])
  draft.undo()
  draft.finish()
  expect(rings()).toEqual([field.slice(0, 3)])
  expect(draft.step).toBe('adjust')
  // After an undo, the user can add points to a finished polygon.
  draft.undo()
  // The undo has brought back the three tapped points along with the step 'draw', so this becomes
  // the fourth.
  draft.tap(field[3]!)
  draft.finish()
  expect(rings()).toEqual([field.slice(0, 4)])
})

test('rejects a point if the line to it crosses the outline, and can’t finish if the closing side would', () => {
  tapAll([
    [0, 0],
    [4, 0],
    [4, 4],
    [2, -2],
  ])
  expect(draft.path).toHaveLength(3)
  expect(currentToast.value?.text).toContain('不能交叉')
  // This point is accepted because the side from [4, 4] to it crosses nothing. Only the closing
  // side from [6, 1] to [0, 0] would cross the side at x = 4, which `finish` checks.
  draft.tap([6, 1])
  expect(draft.path).toHaveLength(4)
  draft.finish()
  expect(draft.step).toBe('draw')
})

test('cuts a hole into a plot; a larger hole around it replaces it', () => {
  draft.loadShape({ type: 'Polygon', coordinates: [field] })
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

test('rejects a hole that would split the plot, and keeps its points', () => {
  draft.loadShape({ type: 'Polygon', coordinates: [field] })
  // All three points lie inside the arms, so each tap is accepted. The side from [1, 5] to [8, 5]
  // leaves the plot between x = 3 and x = 6, which only `finish` detects.
  cut([
    [1, 5],
    [8, 5],
    [8, 6],
  ])
  expect(currentToast.value?.text).toContain('分成几块')
  expect(draft).toMatchObject({ step: 'cut', path: { length: 3 } })
  expect(rings()).toEqual([field])
})

test('while a hole is drawn, undo removes only its points, never the plot', () => {
  tapAll(field)
  draft.finish()
  draft.goTo('cut')
  tapAll(pond.slice(0, 1))
  draft.undo()
  // No point of the hole is left here, so this must do nothing instead of undoing the finished
  // plot.
  draft.undo()
  expect(draft).toMatchObject({ step: 'cut', canUndo: false, isChanged: true })
  expect(rings()).toEqual([field])
})

test('a tap outside the plot cancels the hole', () => {
  draft.loadShape({ type: 'Polygon', coordinates: [field] })
  draft.goTo('cut')
  // [4, 5] lies in the gap between the arms: within the plot's bounding box, but outside its
  // outline.
  tapAll([pond[0]!, [4, 5]])
  expect(currentToast.value?.text).toBe('裁切点必须在多边形内部')
  expect(draft).toMatchObject({ step: 'adjust', path: [] })
})

test('undo and cancel restore a removed shape', () => {
  draft.loadShape({ type: 'Polygon', coordinates: [field] })
  draft.removeShape()
  expect(draft).toMatchObject({ step: 'draw', shape: undefined })
  draft.undo()
  expect(rings()).toEqual([field])
  draft.removeShape()
  tapAll(pond)
  draft.cancel()
  expect(draft).toMatchObject({ step: 'adjust', path: [], canUndo: false })
  expect(rings()).toEqual([field])
  // The shape's earlier changes are still unsaved.
  cut(pond)
  // The history now holds two states: the field before the cut, and the field with the pond.
  // `cancel` restores the second and keeps the first, so one more undo removes the pond.
  draft.removeShape()
  draft.cancel()
  expect(draft.isChanged).toBe(true)
  draft.undo()
  expect(rings()).toEqual([field])
})

test('lets the user choose the type if several are allowed', () => {
  draft = useShapeDraft(() => ['Point', 'LineString', 'Polygon'])
  draft.startDrawing()
  expect(draft.step).toBe('choose')
  draft.chooseType('Point')
  draft.tap([1, 2])
  // A point is complete after one tap, without `finish`. Undoing it returns to 'draw' with the
  // type still 'Point', so the next tap sets it anew.
  draft.undo()
  draft.tap([3, 4])
  expect(draft.shape).toEqual({ type: 'Point', coordinates: [3, 4] })
})
