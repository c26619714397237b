import { beforeEach, expect, test, vi } from 'vitest'
import { fakeCanvas, fakePictures } from './fakeCanvas'
import { printWatermark } from './printWatermark'

beforeEach(fakePictures)

const textItem = (content: string, y?: number) => ({ type: 'text' as const, content, y })

test.each([
  ['4000x3000', 1500, [1500, 1125]],
  ['3000x4000', 1500, [1125, 1500]],
  ['1000x800', 1500, [1000, 800]],
  ['4000x3000', undefined, [4000, 3000]],
  // Larger than the maximum size of an iPhone's canvas.
  ['8064x6048', undefined, [4726, 3545]],
])(
  'scales a photo of %s down only if it exceeds `maxSize` or the maximum canvas size',
  async (url, maxSize, expectedSize) => {
    const { exportedImages } = fakeCanvas(3)
    const file = await printWatermark({ url, maxSize, watermark: [textItem('a', 20)] })
    expect([exportedImages[0]?.width, exportedImages[0]?.height]).toEqual(expectedSize)
    expect(file.file.type).toBe('image/png')
  },
)

test('`y` of a text is its distance from the photo’s bottom edge, in CSS pixels', async () => {
  const { calls } = fakeCanvas(2)
  const watermark = [
    textItem('low', 20),
    textItem('high', 100),
    { ...textItem('top'), x: 10, font: '12px' },
  ]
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
  const item = { ...textItem('a', 100), isRepeat: true, rotate: 90, repeatWidth: 121 }
  await printWatermark({ url: '200x100', watermark: [item] })
  expect(calls('fillText').map(({ args }) => args.slice(1))).toEqual(
    [0, 60, 120].flatMap((x) => [0, 50].map((y) => [x, y])),
  )
  expect(calls('rotate')[0]?.args[0]).toBeCloseTo(-Math.PI / 2)
})

test('draws a picture on the photo, and skips one that can’t be loaded', async () => {
  const { calls, exportedImages } = fakeCanvas(2)
  const pictureItem = (path: string) => ({ type: 'image' as const, path, x: 5, y: 6 })
  await printWatermark({
    url: '800x600',
    watermark: [pictureItem('missing'), pictureItem('60x40')],
  })
  expect(calls('drawImage').map(({ args }) => args.slice(1))).toEqual([
    [0, 0, 800, 600],
    [5, 6, 30, 20],
  ])
  expect(exportedImages).toHaveLength(1)
})

test('processes photos one at a time, and a failed one doesn’t block the next', async () => {
  const { calls, toBlob } = fakeCanvas()
  const blobCallbacks: BlobCallback[] = []
  toBlob.mockImplementation((done) => blobCallbacks.push(done))
  const print = (url: string) => printWatermark({ url, watermark: [textItem(url)] })
  const results = Promise.allSettled([print('10x10'), print('missing'), print('20x20')])

  await vi.waitFor(() => expect(blobCallbacks).toHaveLength(1))
  expect(calls('fillText').map(({ args }) => args[0])).toEqual(['10x10'])
  blobCallbacks[0]?.(null)
  await vi.waitFor(() => expect(blobCallbacks).toHaveLength(2))
  blobCallbacks[1]?.(new Blob(['second']))
  expect((await results).map(({ status }) => status)).toEqual(['rejected', 'rejected', 'fulfilled'])
})
