import { computed } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import { useUploads } from '@/components/form/upload/useUploads'

/** The pictures on top of a village's home: those of its record, and new ones on their way. */
export function useVillageBanner(stored: { url: string }[] = []) {
  const uploads = useUploads(async (...sent: Parameters<typeof storeSnapshotFile>) => {
    const file = await storeSnapshotFile(...sent)
    toast('图片上传成功', { icon: 'success' })
    return file
  })
  // By its whole address each picture finds its record again.
  uploads.load(stored.map(({ url }) => ({ address: url, url })))
  return {
    uploads,
    tiles: computed({
      get: () => [...uploads.tiles],
      set: (ordered) => uploads.tiles.splice(0, ordered.length, ...ordered),
    }),
    /** As the record keeps them. What else it knows of a picture goes back with it. */
    pictures: () =>
      uploads.addresses.map((url) => stored.find((picture) => picture.url === url) ?? { url }),
  }
}

export type VillageBanner = ReturnType<typeof useVillageBanner>
