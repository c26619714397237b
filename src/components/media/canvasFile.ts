import { chosenFile } from '@/device/deviceFile'
import { pureWhite } from '@/styles/drawnColours'

export async function loadPicture(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}

/**
 * Saves the content of a canvas as a new file. Fails if the canvas has no size, or one that the device can't handle.
 */
export async function canvasFile(
  canvas: HTMLCanvasElement,
  { fileType = 'png', quality = 1 }: { fileType?: string; quality?: number } = {},
) {
  const extension = fileType.toLowerCase()
  const type = extension === 'png' ? 'image/png' : 'image/jpeg'
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!blob) throw new Error('The canvas gives no picture')
  return chosenFile(new File([blob], `${Date.now()}.${extension}`, { type }))
}

/** iPhones can't draw on a canvas above 4096 x 4096 pixels. Leaves room for rows added by rounding. */
const maxPixels = 4096 * 4090

/** Redraws a photo at `scale` times its size at most, limited to the maximum canvas size. `draw` can draw on top. */
export async function redrawPhoto(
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
  const file = await canvasFile(canvas, format)
  // Frees the memory immediately: otherwise the phone may have none for the next photo.
  canvas.width = canvas.height = 0
  return file
}

/** Saves the drawing of a canvas on the top page as a file, such as the signature pad's "signatureCanvas". */
export async function exportCanvas(id: string) {
  // Covered pages may have a canvas with this id.
  const canvas = document.querySelector<HTMLCanvasElement>(`.page:not(.covered) canvas#${id}`)
  if (!canvas) throw new Error(`No canvas "${id}" on this page`)
  return canvasFile(canvas)
}
