import type { ChosenFile } from '@/device/deviceFile'
import { loadPicture, renderPhotoToFile } from '../../media/canvasFile'

/**
 * Maximum long side in pixels; `scaleDownPhoto` allows more for long screenshots and panoramas. Small print on a
 * photographed certificate is still legible at this size.
 */
export const maxLongSidePx = 2048
/** Scaling stops at this short side in pixels, so that long screenshots stay legible. Only huge ones get smaller. */
const minShortSidePx = 1080
const largeFileBytes = 400_000
/** Cache of scaled photos: scaling takes time and loses sharpness, so a retry or second upload reuses the file. */
const scaledPhotos = new WeakMap<File, Promise<ChosenFile>>()

/** Scales down a large photo, which then uploads several times faster on a slow network. Keeps other files as is. */
export function scaleDownPhoto(photo: ChosenFile) {
  const scaledPhoto = scaledPhotos.get(photo.file) ?? redrawSmaller(photo)
  scaledPhotos.set(photo.file, scaledPhoto)
  return scaledPhoto
}

async function redrawSmaller(photo: ChosenFile): Promise<ChosenFile> {
  const { type, size } = photo.file
  if (!/^image\/(jpeg|png|webp)$/.test(type) || size < largeFileBytes) return photo
  try {
    const picture = await loadPicture(photo.address)
    const sides = [picture.naturalWidth, picture.naturalHeight]
    const scale = Math.max(maxLongSidePx / Math.max(...sides), minShortSidePx / Math.min(...sides))
    const scaledPhoto = await renderPhotoToFile(picture, { scale, fileType: 'jpg', quality: 0.75 })
    if (scaledPhoto.file.size >= size) return photo
    scaledPhotos.set(scaledPhoto.file, Promise.resolve(scaledPhoto))
    return scaledPhoto
  } catch {
    // The server may be able to read a format that the web view can't.
    return photo
  }
}
