import { toChosenFile } from '@/device/deviceFile'
import { pureWhite } from '@/styles/drawnColours'

export async function loadPicture(url: string) {
  const picture = new Image()
  picture.src = url
  await picture.decode()
  return picture
}

/**
 * Converts the content of a canvas to a file. Throws if the canvas has no width or height, or is too large for the
 * device.
 */
export async function canvasToFile(
  canvas: HTMLCanvasElement,
  { fileType = 'png', quality = 1 }: { fileType?: string; quality?: number } = {},
) {
  const extension = fileType.toLowerCase()
  const type = extension === 'png' ? 'image/png' : 'image/jpeg'
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!blob) throw new Error('The canvas gives no picture')
  return toChosenFile(new File([blob], `${Date.now()}.${extension}`, { type }))
}

/** Slightly below the maximum of an iPhone's canvas, 4096 x 4096 pixels, because rounding the size can add pixels. */
const maxPixels = 4096 * 4090

/**
 * Returns a new file with the photo scaled by `scale`, but never enlarged and never above the maximum canvas size.
 * `draw` can draw on the photo.
 */
export async function renderPhotoToFile(
  photo: HTMLImageElement,
  { scale = 1, ...format }: { scale?: number; fileType: string; quality?: number },
  draw?: (context: CanvasRenderingContext2D, canvas: HTMLCanvasElement) => unknown,
) {
  const { naturalWidth: width, naturalHeight: height } = photo
  const finalScale = Math.min(1, scale, Math.sqrt(maxPixels / width / height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * finalScale)
  canvas.height = Math.round(height * finalScale)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No memory for the photo')
  if (format.fileType !== 'png') {
    // JPEG has no transparency: without this background, transparent areas would turn black.
    context.fillStyle = pureWhite
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  context.drawImage(photo, 0, 0, canvas.width, canvas.height)
  await draw?.(context, canvas)
  const file = await canvasToFile(canvas, format)
  // Frees the memory immediately, because the phone may need it for the next photo.
  canvas.width = canvas.height = 0
  return file
}

/** Converts the canvas with this id on the top page to a file, for example "signatureCanvas" of a `SignaturePad`. */
export async function exportCanvas(id: string) {
  // The pages below may contain a canvas with the same id.
  const canvas = document.querySelector<HTMLCanvasElement>(`.page:not(.covered) canvas#${id}`)
  if (!canvas) throw new Error(`No canvas "${id}" on this page`)
  return canvasToFile(canvas)
}
