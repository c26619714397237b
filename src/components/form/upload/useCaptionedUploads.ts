import { onScopeDispose, toRaw } from 'vue'
import type { FileUploader, StoredFile } from '@/api/client/upload'
import { toast } from '@/app/messages'
import type { ChosenFile } from '@/device/deviceFile'
import { type PickedFile, useUploads } from './useUploads'

/** Function that prints a caption on a photo and returns the result as a new file. */
export type CaptionPrinter = (photo: ChosenFile) => Promise<ChosenFile>

/**
 * `useUploads` for photos, with captions on some or all of them. `createCaptionPrinter` is called as soon as a photo is
 * taken or chosen, so that the caption can contain the time and place of that moment. The photo appears in the list
 * immediately. Its caption is printed without waiting for the uploads of earlier photos, which may take minutes.
 */
export function useCaptionedUploads<Stored extends StoredFile>(
  uploadFile: FileUploader<Stored>,
  createCaptionPrinter: (photo: PickedFile) => CaptionPrinter | undefined,
) {
  /** Photos whose caption is being printed or has been printed, by the original file. */
  const captionedFiles = new WeakMap<File, Promise<File>>()

  const uploads = useUploads<Stored>(
    async (file, uploadControl) =>
      uploadFile((await captionedFiles.get(file)) ?? file, uploadControl),
    { keepOriginals: true },
  )

  let isClosed = false
  onScopeDispose(() => (isClosed = true))

  async function addCaption(file: File, printCaption: CaptionPrinter): Promise<File> {
    const tile = uploads.tiles.find(({ local }) => toRaw(local?.file) === file)
    if (!tile?.local) return file
    const originalPhoto = tile.local
    try {
      // From here on, the tile shows the captioned photo, and a retry uploads it.
      tile.local = await printCaption(originalPhoto)
    } catch (error) {
      console.warn(error)
      // Printing also fails if the photo has been removed, because its URL is then invalid.
      if (!isClosed && uploads.tiles.includes(tile)) toast('水印没有加上，照片按原样上传')
      return file
    }
    URL.revokeObjectURL(originalPhoto.address)
    return toRaw(tile.local.file)
  }

  const add = uploads.add.bind(uploads)
  uploads.add = (picked) => {
    for (const photo of [picked.file].flat()) {
      const printCaption = createCaptionPrinter(photo)
      if (!printCaption) continue
      // Starts when `add` has created the tile.
      const captionedFile = Promise.resolve().then(() => addCaption(photo.file, printCaption))
      captionedFiles.set(photo.file, captionedFile)
    }
    add(picked)
  }
  return uploads
}
