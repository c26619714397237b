import { expect, test } from 'vitest'
import { fakeCanvas, fakePictures } from '@/components/media/fakeCanvas'
import { createPlaceCaption, layoutCaptionRows } from './placePhotoCaption'

const facts = {
  time: Date.UTC(2025, 0, 3, 1, 5, 3),
  address: '云禾省岚浦市漪邑县楸渡乡枫坪村卫生室',
  heading: 22.5,
  position: [112.9364291, 28.1604] as [number, number],
}

test('prints the caption rows of a large photo 30 px apart', () => {
  expect(layoutCaptionRows(facts, 1000, 1333).map(({ content, y }) => [content, y])).toEqual([
    ['项目名称：种植核查任务', 800],
    ['2025-01-03 09:05:03', 830],
    [`拍摄地点：${facts.address}`, 860],
    ['方位：东北', 890],
    ['坐标：112.936429, 28.160400', 920],
  ])
})

test.each([
  ['low', 640, 360],
  ['narrow', 240, 1400],
])('all caption rows fit on a %s photo', (_, width, height) => {
  for (const { content, size, y } of layoutCaptionRows(facts, width, height)) {
    expect(y).toBeLessThanOrEqual(height)
    expect(content.length * size * 0.5).toBeLessThan(width)
  }
})

test('all caption rows fit on a very large photo, which is scaled down before printing', async () => {
  const { calls, exportedImages } = fakeCanvas(4)
  fakePictures()
  await createPlaceCaption(facts)({ name: '', address: '8064x6048', file: new File([], '') })
  const photoHeight = exportedImages[0]!.height / 4
  const rowTops = calls('fillText').map(({ args }) => args[2] as number)
  expect(Math.min(...rowTops)).toBeGreaterThan(0)
  expect(Math.max(...rowTops)).toBeLessThan(photoHeight)
})
