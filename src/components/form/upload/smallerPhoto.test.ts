import { expect, test } from 'vitest'
import { fakeCanvas, fakePictures } from '../../media/fakeCanvas'
import { smallerPhoto } from './smallerPhoto'

test.each([
  ['a photo', '4000x3000', [2048, 1536]],
  ['a screenshot of a long page', '1080x13098', [1080, 13098]],
  ['a panorama', '16000x3000', [5760, 1080]],
  ['what no canvas can hold', '1080x30000', [777, 21572]],
])('%s of %s stays readable after compression', async (_, address, size) => {
  const { exported } = fakeCanvas()
  fakePictures()
  const file = new File(['x'.repeat(500_000)], 'a.png', { type: 'image/png' })
  const smaller = await smallerPhoto({ name: 'a.png', address, file })
  expect([exported[0]?.width, exported[0]?.height]).toEqual(size)
  expect(smaller.file.type).toBe('image/jpeg')
})
