import { expect, test } from 'vitest'
import { fakeCanvas, fakePictures } from '../../media/fakeCanvas'
import { scaleDownPhoto } from './scaleDownPhoto'

test.each([
  ['a photo', '4000x3000', [2048, 1536]],
  ['a long screenshot', '1080x13098', [1080, 13098]],
  ['a panorama', '16000x3000', [5760, 1080]],
  ['an oversized screenshot', '1080x30000', [777, 21572]],
])('%s of %s pixels is saved with %j, so that its text stays legible', async (_, address, size) => {
  const { exportedImages } = fakeCanvas()
  fakePictures()
  const file = new File(['x'.repeat(500_000)], 'a.png', { type: 'image/png' })
  const scaledPhoto = await scaleDownPhoto({ name: 'a.png', address, file })
  expect([exportedImages[0]?.width, exportedImages[0]?.height]).toEqual(size)
  expect(scaledPhoto.file.type).toBe('image/jpeg')
})
