import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import type { ChosenFile } from '@/device/deviceFile'
import { chooser, type MediaChoice } from '@/device/mediaChooser'
import { loadPicture, renderPhotoToFile } from '../../media/canvasFile'
import type { PickedFile } from './useUploads'

export type Source = MediaChoice['source']

/** Sources as an array or as a comma-separated string. */
export type Sources = string | readonly string[]
export const parseSources = (sources: Sources) => [sources].flat().join().split(',')

/** Appends the file name to the URL as its fragment: a blob URL alone doesn't show the file's type. */
export const toPickedFile = (
  chosen: ChosenFile,
  source: PickedFile['source'],
  heading: number | null = null,
): PickedFile => ({
  ...chosen,
  url: `${chosen.address}#${encodeURIComponent(chosen.name)}`,
  source,
  heading,
})

const kindDetails = {
  picture: { type: /^image\//, name: '图片', unit: '张' },
  video: { type: /^video\//, name: '视频', unit: '个' },
  any: { type: /^(image|video)\//, name: '图片或视频', unit: '个' },
}

/** Removes files of other types, which a browser's file chooser also offers. Some photos have no type: keeps them. */
function filterByKind(files: ChosenFile[], kind: MediaChoice['kind']) {
  const { type, name } = kindDetails[kind]
  const matchingFiles = files.filter(({ file }) => !file.type || type.test(file.type))
  if (matchingFiles.length < files.length) toast(`请选择${name}`)
  return matchingFiles
}

/** Checks the MIME type and the file extension, as some browsers don't know the type. */
const isHeic = ({ name, type }: File) => [name, type].some((text) => /[./]hei[cf]$/i.test(text))

const convertToJpeg = async ({ address }: ChosenFile) =>
  renderPhotoToFile(await loadPicture(address), { fileType: 'jpg', quality: 0.92 })

/**
 * Converts HEIC photos to JPEG, because few other devices can show HEIC. Drops those that this phone can't decode: most
 * other users couldn't view them.
 */
async function convertHeicPhotos(files: ChosenFile[]) {
  const viewableFiles: ChosenFile[] = []
  // One at a time, because each photo needs a lot of memory.
  for (const chosen of files) {
    const readableFile = isHeic(chosen.file)
      ? await convertToJpeg(chosen).catch(() => undefined)
      : chosen
    if (readableFile) viewableFiles.push(readableFile)
  }
  if (viewableFiles.length < files.length)
    toast('这张照片别人打不开，没有添加。请在相册里打开它，截屏后再选')
  return viewableFiles
}

/** Drops files above the limit, which some file choosers ignore. */
function limitCount(files: ChosenFile[], { kind, count = 1 }: MediaChoice) {
  if (files.length > count) toast(`只能再添加${count}${kindDetails[kind].unit}，多选的没有添加`)
  return files.slice(0, count)
}

/** Opens the album or the camera. Returns an empty list if the user cancels or if it can't be opened. */
export async function chooseMedia(choice: MediaChoice, heading: number | null = null) {
  try {
    const suitableFiles = filterByKind(await chooser.pickMedia(choice), choice.kind)
    const files = await convertHeicPhotos(limitCount(suitableFiles, choice))
    return files.map((chosen) => toPickedFile(chosen, choice.source, heading))
  } catch (error) {
    showDeviceError(error, choice.source === 'camera' ? '无法打开相机' : '无法打开相册')
    return []
  }
}
