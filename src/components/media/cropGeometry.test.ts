/*
 * Checks the arithmetic of the cropper without a DOM. A picture is first fitted into the screen
 * area; the crop box is then described by insets, the distances of its edges from those of the
 * picture, so 0 means that an edge touches the picture's. A touch is resolved to a grip, and
 * dragging it yields new insets, which must stay within the picture.
 */
import { describe, expect, test } from 'vitest'
import {
  dragEdges,
  dragFixedRatioCorner,
  findGrip,
  fitPicture,
  getInitialInsets,
  moveBox,
} from './cropGeometry'

const phone = { width: 375, height: 812 }
const photo = { width: 365, height: 365 / 0.75 }
const fullInsets = getInitialInsets(photo)

// The picture may take the width less 10 and the height less 133: 812 - 133 = 679 and 333 - 133 =
// 200. The left offset is a whole pixel, so 102.625 becomes 103, while the top keeps its fraction.
test.each([
  ['portrait picture', phone, [3000, 4000], [365, 486.67], [5, 127.67]],
  ['narrow picture', phone, [1000, 4000], [169.75, 679], [103, 31.5]],
  ['landscape picture', phone, [4000, 3000], [365, 273.75], [5, 234.13]],
  ['phone in landscape', { width: 812, height: 333 }, [4000, 3000], [266.67, 200], [273, 31.5]],
])(
  'scales and centres a picture above the buttons: %s',
  (_, area, [width = 0, height = 0], size, corner) => {
    const bounds = fitPicture(area, { width, height })
    expect([bounds.width, bounds.height].map((n) => Number(n.toFixed(2)))).toEqual(size)
    expect([bounds.left, bounds.top].map((n) => Number(n.toFixed(2)))).toEqual(corner)
  },
)

// For a square in the 365 x 486.67 photo, the height left over is 121.67, half of it above and
// half below: 60.83.
test.each([
  ['no fixed aspect ratio', photo, undefined, 0, 0],
  ['square', photo, 1, 0, 60.83],
  ['twice as wide as high', photo, 2, 0, 152.08],
  ['square in a landscape picture', { width: 365, height: 273.75 }, 1, 45.63, 0],
])(
  'the initial crop box is centred and as large as possible: %s',
  (_, picture, aspectRatio, horizontalInset, verticalInset) => {
    const insets = getInitialInsets(picture, aspectRatio)
    expect(insets.left).toBeCloseTo(horizontalInset, 1)
    expect(insets.right).toBeCloseTo(horizontalInset, 1)
    expect(insets.top).toBeCloseTo(verticalInset, 1)
    expect(insets.bottom).toBeCloseTo(verticalInset, 1)
  },
)

test('a moved box keeps its size and stays inside the picture', () => {
  const insets = { left: 20, right: 30, top: 40, bottom: 0 }
  // The left inset allows 20 px of the 50, and the right one grows by the same 20. The bottom
  // inset is 0, so the box can't move down.
  expect(moveBox(insets, -50, 15)).toEqual({ left: 0, right: 50, top: 40, bottom: 0 })
  expect(moveBox(insets, 12, -9)).toEqual({ left: 32, right: 18, top: 31, bottom: 9 })
})

describe('dragging an edge or the corner', () => {
  test.each([
    ['left', 500, 'left', 345],
    ['left', -500, 'left', 0],
    ['right', -500, 'right', 365],
    ['corner', 500, 'right', 0],
  ] as const)(
    '%s by %i px stops at the edge of the picture or at the opposite edge of the box',
    (grip, distance, edge, inset) => {
      // With a right inset of 20, the left edge can travel to 365 - 20 = 345, where the box has no
      // width.
      const start = { ...fullInsets, right: grip === 'left' ? 20 : 0 }
      expect(dragEdges(grip, start, distance, distance, photo)[edge]).toBe(inset)
    },
  )
})

describe('the corner of a crop box with a fixed aspect ratio', () => {
  // Within the 300 x 130 picture, these insets leave a box of 200 x 100, which matches the ratio
  // of 2 used below.
  const start = { left: 0, right: 100, top: 0, bottom: 30 }
  const box = { width: 300, height: 130 }

  test('follows only horizontal movement', () => {
    expect(dragFixedRatioCorner(start, start, -40, box, 2)).toEqual({
      ...start,
      right: 140,
      bottom: 50,
    })
  })
  test('stops at the bottom of the picture, keeps the aspect ratio and stays there until the next drag', () => {
    // A width of 290 would need a height of 145. The picture ends at 130, so the width stops at
    // 260 and the right inset at 40.
    const insetsAtBottom = dragFixedRatioCorner(start, start, 90, box, 2)
    expect(insetsAtBottom).toEqual({ ...start, right: 40, bottom: 0 })
    expect(dragFixedRatioCorner(start, insetsAtBottom, -40, box, 2)).toBe(insetsAtBottom)
    // The next drag starts from the stopped box: 260 - 40 = 220 wide and 110 high.
    expect(dragFixedRatioCorner(insetsAtBottom, insetsAtBottom, -40, box, 2)).toEqual({
      ...start,
      right: 80,
      bottom: 20,
    })
  })
  test('can’t shrink the box below zero', () => {
    expect(dragFixedRatioCorner(start, start, -900, box, 2)).toEqual({
      ...start,
      right: 300,
      bottom: 130,
    })
  })
})

// Coordinates count from the picture's top left corner. A touch 15 px outside an edge still grips
// it, 40 px outside doesn't, and near two edges the corner wins.
test.each([
  [100, 200, 'box'],
  [-15, 200, 'left'],
  [355, 200, 'right'],
  [100, 10, 'top'],
  [350, 480, 'corner'],
  [-40, 200, undefined],
])(
  'finds what a touch drags: the crop box, an edge, the corner or nothing (touch at %i, %i)',
  (x, y, grip) => {
    expect(findGrip(x, y, photo, fullInsets, false)).toBe(grip)
  },
)

test('a box of zero width can be widened to either side, and a small box can still be moved', () => {
  // Both edges lie at x = 180, since 365 - 185 = 180; the side of the touch decides which one
  // moves.
  const closedInsets = { ...fullInsets, left: 180, right: 185 }
  expect(findGrip(190, 200, photo, closedInsets, false)).toBe('right')
  expect(findGrip(170, 200, photo, closedInsets, false)).toBe('left')
  // This box spans 160 to 190. Its middle is 15 px from both edges, yet has to move the box.
  const smallInsets = { ...fullInsets, left: 160, right: 175 }
  expect(findGrip(175, 200, photo, smallInsets, false)).toBe('box')
})
