import type { ChosenFile } from '@/device/deviceFile'
import { loadPicture, redrawn } from '../../media/canvasFile'

/** Small print on a photographed certificate can still be read at this size. */
export const longestSide = 2048
/** Long screenshots and panoramas keep this much of their short side, so that their words can still be read. */
const shortestSide = 1080
const largeFile = 400_000
/** Whoever sends it again, or elsewhere, sends the same file: each drawing takes time and sharpness. */
const drawn = new WeakMap<File, Promise<ChosenFile>>()

/** A large photo scaled down: it travels a slow network several times faster. */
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
