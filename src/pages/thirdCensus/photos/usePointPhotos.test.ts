/*
 * Takes a camera photo and an album photo from adding to the records that are saved. The mocked
 * upload and caption work on plain text, so the final `image` value shows which steps a photo went
 * through.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { toChosenFile } from '@/device/deviceFile'
import { savePhotoToAlbum } from './savePhotoToAlbum'
import { getPhotosToSave, type PointPhotos, usePointPhotos } from './usePointPhotos'

vi.mock('@/api/client/upload', async (actual) => ({
  ...(await actual<object>()),
  // Uses the file's text as its address, which makes a printed caption visible in the result.
  storeSnapshotFile: async (file: File) => {
    const text = await file.text()
    return { address: text, url: text }
  },
}))
vi.mock('@/api/client/serverClock', () => ({ readServerClock: () => {}, serverNow: Date.now }))
vi.mock('./savePhotoToAlbum')
// Appends the place to the file's text instead of drawing on an image.
vi.mock('./censusPhotoCaption', () => ({
  createCensusCaption:
    ({ place }: { place: { address: string } }) =>
    async ({ file }: { file: File }) =>
      toChosenFile(new File([`${await file.text()} at ${place.address}`], file.name)),
}))

const photo = (name: string, source: PickedFile['source'], heading: number | null) => ({
  ...toChosenFile(new File([name], name)),
  url: name,
  source,
  heading,
})

test('prints the place on a camera photo and copies it to the album, but leaves an album photo unchanged', async () => {
  const place = shallowRef({ lon: 112, lat: 28, address: 'pit', time: Date.now() })
  let photos!: PointPhotos
  const page = mount({
    setup() {
      photos = usePointPhotos({}, { place, lookUpAddress: async () => {} })
      return () => null
    },
  })
  photos.add({ file: photo('one', 'camera', 90) })
  // Moves on before the first photo is stored. That photo must keep the place where it was added,
  // "pit".
  place.value = { lon: 113, lat: 29, address: 'road', time: Date.now() }
  photos.add({ file: photo('two', 'album', null) })
  // Uploads finish asynchronously, so the records are read only once both are stored.
  await vi.waitFor(() => expect(photos.storedUrls).toHaveLength(2))

  // A heading of 90 degrees becomes "东"; a missing heading gives an empty orientation. The album
  // photo still gets coordinates, though no caption.
  expect(getPhotosToSave(photos)).toEqual([
    { image: 'one at pit', degree: 90, orientation: '东', imagesJd: 112, imagesWd: 28 },
    { image: 'two', degree: null, orientation: '', imagesJd: 113, imagesWd: 29 },
  ])
  // One call for two photos: the album photo isn't copied back.
  expect(savePhotoToAlbum).toHaveBeenCalledTimes(1)
  page.unmount()
})
