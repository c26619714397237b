import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useVillageUploads } from './useVillageUploads'

vi.mock('@/api/client/upload', () => ({ storeSnapshotFile: () => new Promise(() => {}) }))

const pickedFiles = (...names: string[]) => ({
  file: names.map((name): PickedFile => ({
    name,
    url: name,
    address: name,
    source: 'album',
    file: new File(['x'], name),
  })),
})

function uploadsOf(endings?: string[]) {
  let uploads!: ReturnType<typeof useVillageUploads>
  mount({
    setup() {
      uploads = useVillageUploads(endings)
      return () => null
    },
  })
  return uploads
}

test('refuses files of other types, with all files chosen together with them', () => {
  const photos = uploadsOf()
  photos.add(pickedFiles('a.JPG', 'b.png'))
  expect(photos.tiles).toHaveLength(2)
  photos.add(pickedFiles('c.jpg', '合同.pdf'))
  expect(photos.tiles).toHaveLength(2)
  expect(currentToast.value?.text).toBe('仅支持上传[ jpg,jpeg,png ]文件格式')

  const film = uploadsOf(['mp4'])
  film.add(pickedFiles('d.mov'))
  expect(currentToast.value?.text).toBe('仅支持上传[ mp4 ]文件格式')
})
