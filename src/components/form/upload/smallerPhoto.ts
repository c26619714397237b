import type { ChosenFile } from '@/device/deviceFile'
import { loadPicture, redrawn } from '../../media/canvasFile'

/** Maximum long side in pixels. Small print on a photographed certificate is still legible at this size. */
export const longestSide = 2048
/** Minimum short side in pixels, to keep text legible in long screenshots and panoramas. */
const shortestSide = 1080
const largeFile = 400_000
/** Cache of scaled photos: scaling takes time and loses sharpness, so a retry or second upload reuses the file. */
const drawn = new WeakMap<File, Promise<ChosenFile>>()

/** Scales down a large photo, which then uploads several times faster on a slow network. */
export function smallerPhoto(photo: ChosenFile) {
  const smaller = drawn.get(photo.file) ?? scaledDown(photo)
  drawn.set(photo.file, smaller)
  return smaller
}

async function scaledDown(photo: ChosenFile): Promise<ChosenFile> {
  const { type, size } = photo.file
  if (!/^image\/(jpeg|png|webp)$/.test(type) || size < largeFile) return photo
  try {
    const picture = await loadPicture(photo.address)
    const sides = [picture.naturalWidth, picture.naturalHeight]
    const scale = Math.max(longestSide / Math.max(...sides), shortestSide / Math.min(...sides))
    const smaller = await redrawn(picture, { scale, fileType: 'jpg', quality: 0.75 })
    if (smaller.file.size >= size) return photo
    drawn.set(smaller.file, Promise.resolve(smaller))
    return smaller
  } catch {
    // The web view can't read this kind; the server may.
    return photo
  }
}
