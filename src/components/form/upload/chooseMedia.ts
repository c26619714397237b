import { toast } from '@/app/messages'
import { tellFailure } from '@/app/offerSettings'
import type { ChosenFile } from '@/device/deviceFile'
import { chooser, type MediaChoice } from '@/device/mediaChooser'
import { loadPicture, redrawn } from '../../media/canvasFile'
import type { PickedFile } from './useUploads'

export type Source = MediaChoice['source']

/** Both spellings that callers use: a list, or a text with ",". */
export type Sources = string | readonly string[]
export const sourcesIn = (sources: Sources) => [sources].flat().join().split(',')

/** The name tells the kind of the file, which the address of a fresh one hides. */
export const pickedFile = (
  chosen: ChosenFile,
  source: PickedFile['source'],
  heading: number | null = null,
): PickedFile => ({
  ...chosen,
  url: `${chosen.address}#${encodeURIComponent(chosen.name)}`,
  source,
  heading,
})

const kinds = {
  picture: { type: /^image\//, name: '图片', unit: '张' },
  video: { type: /^video\//, name: '视频', unit: '个' },
  any: { type: /^(image|video)\//, name: '图片或视频', unit: '个' },
}

/** A browser's chooser offers every other file, too. Of some photos it can't tell the type. */
function ofKind(files: ChosenFile[], kind: MediaChoice['kind']) {
  const { type, name } = kinds[kind]
  const fitting = files.filter(({ file }) => !file.type || type.test(file.type))
  if (fitting.length < files.length) toast(`请选择${name}`)
  return fitting
}

/** By its type or, where a browser doesn't know it, by its ending. */
const isHeic = ({ name, type }: File) => [name, type].some((text) => /[./]hei[cf]$/i.test(text))

const asJpeg = async ({ address }: ChosenFile) =>
  redrawn(await loadPicture(address), { fileType: 'jpg', quality: 0.92 })

/**
 * Some phones save photos in a way that hardly any other can show: they become JPEG here. Where this phone can't
 * read them itself, nobody would ever see them.
 */
async function shownEverywhere(files: ChosenFile[]) {
  const shown: ChosenFile[] = []
  // One after the other: each fills the memory.
  for (const chosen of files) {
    const readable = isHeic(chosen.file) ? await asJpeg(chosen).catch(() => undefined) : chosen
    if (readable) shown.push(readable)
  }
  if (shown.length < files.length)
    toast('这张照片别人打不开，没有添加。请在相册里打开它，截屏后再选')
  return shown
}

/** Not every chooser keeps to its limit. */
function asMany(files: ChosenFile[], { kind, count = 1 }: MediaChoice) {
  if (files.length > count) toast(`只能再添加${count}${kinds[kind].unit}，多选的没有添加`)
  return files.slice(0, count)
}

/** Opens the album or the camera. Nothing chosen and nothing opened both give an empty list. */
export async function chooseMedia(choice: MediaChoice, heading: number | null = null) {
  try {
    const fitting = ofKind(await chooser.media(choice), choice.kind)
    const files = await shownEverywhere(asMany(fitting, choice))
    return files.map((chosen) => pickedFile(chosen, choice.source, heading))
  } catch (error) {
    tellFailure(error, choice.source === 'camera' ? '无法打开相机' : '无法打开相册')
    return []
  }
}
