import { computed } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import { useUploads } from '@/components/form/upload/useUploads'

/** Manages the pictures in the carousel of a village's home page: stored pictures, and new ones that are uploaded. */
export function useVillageBanner(storedPictures: { url: string }[] = []) {
  const uploads = useUploads(async (...uploadArguments: Parameters<typeof storeSnapshotFile>) => {
    const file = await storeSnapshotFile(...uploadArguments)
    toast('图片上传成功', { icon: 'success' })
    return file
  })
  // `address` is the full URL: `storedUrls` returns it, and `getPictures` finds the picture's record by it.
  uploads.load(storedPictures.map(({ url }) => ({ address: url, url })))
  return {
    uploads,
    tiles: computed({
      get: () => [...uploads.tiles],
      set: (orderedTiles) => uploads.tiles.splice(0, orderedTiles.length, ...orderedTiles),
    }),
    /** Returns the pictures to save. Stored pictures are sent back with all their fields. */
    getPictures: () =>
      uploads.storedUrls.map(
        (url) => storedPictures.find((picture) => picture.url === url) ?? { url },
      ),
  }
}

export type VillageBanner = ReturnType<typeof useVillageBanner>
