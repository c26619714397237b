import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { getUrlsToSave, useVillageUploads } from './useVillageUploads'

vi.mock('@/api/client/upload', () => ({ storeSnapshotFile: () => new Promise(() => {}) }))

const createPickedFiles = (...names: string[]) => ({
  file: names.map((name): PickedFile => ({
    name,
    url: name,
    address: name,
    source: 'album',
    file: new File(['x'], name),
  })),
})

function createUploads(extensions?: string[]) {
  let uploads!: ReturnType<typeof useVillageUploads>
  mount({
    setup() {
      uploads = useVillageUploads(extensions)
      return () => null
    },
  })
  return uploads
}

test('adds none of the chosen files if one of them has a wrong type', () => {
  const photos = createUploads()
  photos.add(createPickedFiles('a.JPG', 'b.png'))
  expect(photos.tiles).toHaveLength(2)
  photos.add(createPickedFiles('c.jpg', '合同.pdf'))
  expect(photos.tiles).toHaveLength(2)
  expect(currentToast.value?.text).toBe('仅支持上传[ jpg,jpeg,png ]文件格式')

  const videos = createUploads(['mp4'])
  videos.add(createPickedFiles('d.mov'))
  expect(currentToast.value?.text).toBe('仅支持上传[ mp4 ]文件格式')
})

test.each([
  ['new.jpg', 'old.jpg', 'new.jpg'],
  ['', 'old.jpg', ''],
  ['', null, undefined],
])('with the picture "%s" in place of %s, saves %s', (url, previousUrl, urlToSave) => {
  expect(getUrlsToSave({ storedUrls: url ? [url] : [] }, previousUrl)).toBe(urlToSave)
})
