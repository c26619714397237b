import { beforeEach, expect, test, vi } from 'vitest'
import { fakeCanvas, fakePictures } from './fakeCanvas'
import { printWatermark } from './printWatermark'

beforeEach(fakePictures)

const text = (content: string, y?: number) => ({ type: 'text' as const, content, y })

test.each([
  ['4000x3000', 1500, [1500, 1125]],
  ['3000x4000', 1500, [1125, 1500]],
  ['1000x800', 1500, [1000, 800]],
  ['4000x3000', undefined, [4000, 3000]],
  // The maximum for an iPhone's canvas.
  ['8064x6048', undefined, [4726, 3545]],
])('scales a photo of %s to at most %s px per side', async (url, maxSize, size) => {
  const { exported } = fakeCanvas(3)
  const file = await printWatermark({ url, maxSize, watermark: [text('a', 20)] })
  expect([exported[0]?.width, exported[0]?.height]).toEqual(size)
  expect(file.file.type).toBe('image/png')
})

test('places texts by their distance from the bottom, in CSS pixels', async () => {
  const { calls } = fakeCanvas(2)
  const watermark = [text('low', 20), text('high', 100), { ...text('top'), x: 10, font: '12px' }]
  await printWatermark({ url: '800x1000', watermark })
  const texts = calls('fillText')
  expect(texts.map(({ args }) => args)).toEqual([
    ['low', 0, 480],
    ['high', 0, 400],
    ['top', 10, 0],
  ])
  expect(texts[0]?.style).toMatchObject({
    font: '16px Arial',
    fillStyle: '#fff',
    shadowColor: '#000',
    shadowOffsetX: 0,
    textBaseline: 'top',
  })
  expect(texts[2]?.style.font).toBe('12px Arial')
})

test('repeats a text across the photo at fixed intervals', async () => {
  const { calls } = fakeCanvas()
  const item = { ...text('a', 100), isRepeat: true, rotate: 90, repeatWidth: 121 }
  await printWatermark({ url: '200x100', watermark: [item] })
  expect(calls('fillText').map(({ args }) => args.slice(1))).toEqual(
    [0, 60, 120].flatMap((x) => [0, 50].map((y) => [x, y])),
  )
  expect(calls('rotate')[0]?.args[0]).toBeCloseTo(-Math.PI / 2)
})

test('draws an emblem over the photo and skips a missing one', async () => {
  const { calls, exported } = fakeCanvas(2)
  const emblem = (path: string) => ({ type: 'image' as const, path, x: 5, y: 6 })
  await printWatermark({ url: '800x600', watermark: [emblem('missing'), emblem('60x40')] })
  expect(calls('drawImage').map(({ args }) => args.slice(1))).toEqual([
    [0, 0, 800, 600],
    [5, 6, 30, 20],
  ])
  expect(exported).toHaveLength(1)
})

test('processes photos one at a time, and a failed one doesn’t block the next', async () => {
  const { calls, toBlob } = fakeCanvas()
  const blobCallbacks: BlobCallback[] = []
  toBlob.mockImplementation((done) => blobCallbacks.push(done))
  const print = (url: string) => printWatermark({ url, watermark: [text(url)] })
  const results = Promise.allSettled([print('10x10'), print('missing'), print('20x20')])

  await vi.waitFor(() => expect(blobCallbacks).toHaveLength(1))
  expect(calls('fillText').map(({ args }) => args[0])).toEqual(['10x10'])
  blobCallbacks[0]?.(null)
  await vi.waitFor(() => expect(blobCallbacks).toHaveLength(2))
  blobCallbacks[1]?.(new Blob(['second']))
  expect((await results).map(({ status }) => status)).toEqual(['rejected', 'rejected', 'fulfilled'])
})
