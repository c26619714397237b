import { toRaw } from 'vue'
import type { FileUploader, StoredFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import type { ChosenFile } from '@/device/deviceFile'
import { type PickedFile, useUploads } from './useUploads'

/** Function that prints a caption on a photo and returns the result as a new file. */
export type CaptionPrinter = (photo: ChosenFile) => Promise<ChosenFile>

/**
 * `useUploads` for photos, with captions on some or all of them. `createCaptionPrinter` is called as soon as a photo is
 * taken or chosen, so that the caption can contain the time and place of that moment. The photo appears in the list
 * immediately, but its caption is printed when the upload starts: a form waits for the upload, so it can't be saved
 * before.
 */
export function useCaptionedUploads<Stored extends StoredFile>(
  uploadFile: FileUploader<Stored>,
  createCaptionPrinter: (photo: PickedFile) => CaptionPrinter | undefined,
) {
  const captionPrinters = new WeakMap<File, CaptionPrinter | undefined>()

  const uploads = useUploads<Stored>(
    async (file, uploadControl) => uploadFile(await addCaption(file), uploadControl),
    { keepOriginals: true },
  )

  async function addCaption(file: File): Promise<File> {
    const printCaption = captionPrinters.get(file)
    const tile = uploads.tiles.find(({ local }) => toRaw(local?.file) === file)
    if (!printCaption || !tile?.local) return file
    const originalPhoto = tile.local
    try {
      // From here on, the tile shows the captioned photo, and a retry uploads it.
      tile.local = await printCaption(originalPhoto)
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
    for (const photo of [picked.file].flat())
      captionPrinters.set(photo.file, createCaptionPrinter(photo))
    add(picked)
  }
  return uploads
}
