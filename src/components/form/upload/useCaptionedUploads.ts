import { toRaw } from 'vue'
import type { StoredFile, StoreFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import type { ChosenFile } from '@/device/deviceFile'
import { type PickedFile, useUploads } from './useUploads'

/** Prints text on a photo and returns the result as a new file. */
export type Caption = (photo: ChosenFile) => Promise<ChosenFile>

/**
 * `useUploads` for photos of which some or all get a caption. `captionFor` is called as soon as a photo is taken, so
 * that the time and place are those of the shot. The photo appears in the list immediately, but the caption is printed
 * when its upload starts: a form waits for the upload, so it can't be saved without the caption.
 */
export function useCaptionedUploads<Stored extends StoredFile>(
  store: StoreFile<Stored>,
  captionFor: (photo: PickedFile) => Caption | undefined,
) {
  const captions = new WeakMap<File, Caption | undefined>()

  const uploads = useUploads<Stored>(
    async (file, watched) => store(await addCaption(file), watched),
    { keepOriginals: true },
  )

  async function addCaption(file: File): Promise<File> {
    const caption = captions.get(file)
    const tile = uploads.tiles.find(({ local }) => toRaw(local?.file) === file)
    if (!caption || !tile?.local) return file
    const originalPhoto = tile.local
    try {
      // From here on, the tile shows the captioned photo, and a retry uploads it.
      tile.local = await caption(originalPhoto)
    } catch (error) {
      console.warn(error)
      toast('水印没有加上，照片按原样上传')
      return file
    }
    URL.revokeObjectURL(originalPhoto.address)
    return toRaw(tile.local.file)
  }

  const add = uploads.add.bind(uploads)
  uploads.add = (picked) => {
    for (const photo of [picked.file].flat()) captions.set(photo.file, captionFor(photo))
    add(picked)
  }
  return uploads
}
