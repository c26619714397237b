import { chosenFile } from '@/device/deviceFile'

export async function loadPicture(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}

/** Stores what a canvas shows as a new file. Fails where it has no size or one the device can't hold. */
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

/** Stores the drawing of a canvas on the page on top, such as the signature pad's "signatureCanvas". */
export async function exportCanvas(id: string) {
  // Pages below may hold a canvas of the same id.
  const canvas = document.querySelector<HTMLCanvasElement>(`.page:not(.covered) canvas#${id}`)
  if (!canvas) throw new Error(`No canvas "${id}" on this page`)
  return canvasFile(canvas)
}
