import { toast } from '@/app/messages'
import { tellFailure } from '@/app/offerSettings'
import type { ChosenFile } from '@/device/deviceFile'
import { chooser, type MediaChoice } from '@/device/mediaChooser'
import { loadPicture } from '../../media/canvasFile'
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

const phonesOwn = /[./]hei[cf]$/i

/** Some phones save photos in a way that hardly any other shows. What can't be seen here, nobody would see. */
async function visible(files: ChosenFile[]) {
  const opens = await Promise.all(
    files.map(async ({ file, address }) => {
      if (!phonesOwn.test(file.name) && !phonesOwn.test(file.type)) return true
      return loadPicture(address).then(Boolean, () => false)
    }),
  )
  if (opens.includes(false))
    toast('这种照片（HEIC）别人打不开。请截屏后再选，或在相机设置里改为JPG')
  return files.filter((_, index) => opens[index])
}

/** Not every chooser keeps to its limit. */
function asMany(files: ChosenFile[], { kind, count = 1 }: MediaChoice) {
  if (files.length > count) toast(`只能再添加${count}${kinds[kind].unit}，多选的没有添加`)
  return files.slice(0, count)
}

/** Opens the album or the camera. Nothing chosen and nothing opened both give an empty list. */
export async function chooseMedia(choice: MediaChoice, heading: number | null = null) {
  try {
    const files = asMany(await visible(ofKind(await chooser.media(choice), choice.kind)), choice)
    return files.map((chosen) => pickedFile(chosen, choice.source, heading))
  } catch (error) {
    tellFailure(error, choice.source === 'camera' ? '无法打开相机' : '无法打开相册')
    return []
  }
}
