import { computed } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import { useUploads } from '@/components/form/upload/useUploads'

/** Pictures in the carousel of a village's home page: the stored ones, and new ones being uploaded. */
export function useVillageBanner(stored: { url: string }[] = []) {
  const uploads = useUploads(async (...sent: Parameters<typeof storeSnapshotFile>) => {
    const file = await storeSnapshotFile(...sent)
    toast('图片上传成功', { icon: 'success' })
    return file
  })
  // The full URL serves as the address, so that each picture can be matched to its record.
  uploads.load(stored.map(({ url }) => ({ address: url, url })))
  return {
    uploads,
    tiles: computed({
      get: () => [...uploads.tiles],
      set: (ordered) => uploads.tiles.splice(0, ordered.length, ...ordered),
    }),
    /** Returns the pictures in the record's format. Other stored fields of a picture are sent back unchanged. */
    pictures: () =>
      uploads.addresses.map((url) => stored.find((picture) => picture.url === url) ?? { url }),
  }
}

export type VillageBanner = ReturnType<typeof useVillageBanner>
