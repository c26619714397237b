import { expect, test } from 'vitest'
import {
  applyGesture,
  clampView,
  getInitialScale,
  getMinScale,
  getTreeX,
  getTreeY,
} from './treeViewport'

const view = { x: 10, y: 20, scale: 0.8 }

test('one finger drags; two fingers zoom around their midpoint, within limits', () => {
  expect(applyGesture(view, [{ x: 0, y: 0 }], [{ x: 5, y: -5 }], 0.1)).toEqual({
    x: 15,
    y: 15,
    scale: 0.8,
  })
  const getFingersApart = (halfDistance: number) => [
    { x: 100 - halfDistance, y: 100 },
    { x: 100 + halfDistance, y: 100 },
  ]
  const enlargedView = applyGesture(view, getFingersApart(20), getFingersApart(30), 0.1)
  expect(enlargedView.scale).toBeCloseTo(1.2)
  expect((100 - enlargedView.x) / enlargedView.scale).toBeCloseTo((100 - view.x) / view.scale)
  expect(applyGesture(view, getFingersApart(20), getFingersApart(200), 0.1).scale).toBe(1.5)
  expect(applyGesture(view, getFingersApart(200), getFingersApart(1), 0.1).scale).toBe(0.1)
})

test('the whole tree fits at the minimum scale, and part of it always stays visible', () => {
  const screen = { width: 400, height: 700 }
  const tree = { width: 8000, height: 1000 }
  expect(tree.width * getMinScale(tree, screen)).toBeLessThan(400)
  expect(getMinScale({ width: 100, height: 100 }, screen)).toBeLessThanOrEqual(0.8)
  expect(clampView({ x: 9999, y: -9999, scale: 1 }, tree, screen)).toMatchObject({
    x: 320,
    y: -920,
  })
})

test('a larger font size increases the initial scale, up to the maximum', () => {
  expect([14, 16, 20, 60].map(getInitialScale)).toEqual([0.8, 0.8, 1, 1.5])
})

test("shows the tree's left edge, unless the person to show is too far to the right of it", () => {
  expect(getTreeX(200, 60, 390, 165)).toBe(0)
  expect(getTreeX(4000, 60, 390, 165)).toBe(-3835)
})

test('moves the tree up or down only as far as needed to show a person', () => {
  const getPositionFor = (personY: number) => getTreeY(50, personY, 100, 700)
  expect([400, 700, -80].map(getPositionFor)).toEqual([50, -100, 80])
})
