import { loadingWhile, toast } from '@/app/messages'
import type { DeviceFile } from '@/device/deviceFile'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'

const shown = { duration: 2000, mask: true }

/** Endings that the album takes; others, "JPG" and "jpeg" among them, go to the documents. */
const media = /(MP4|mp4|jpg|png)$/

const nameIn = (address: string) =>
  decodeURIComponent(address.slice(address.lastIndexOf('/') + 1))
    .split('/')
    .at(-1)!

/** Fetches what is attached to an article, and keeps it where its reader will look for it. */
export async function takeFile(address: string) {
  const isMedia = media.test(address)
  const name = nameIn(address)
  const file = await loadingWhile('下载 0%', (tell) =>
    transfer.download({
      address,
      name,
      amongDocuments: !isMedia,
      onProgress: (share) => tell(`下载 ${Math.floor(share * 100)}%`),
    }),
  ).catch(() => undefined)
  if (!file) return toast('下载失败', shown)
  // A browser has neither album nor path: all goes where it keeps its downloads.
  if (isMedia || !file.path) return saveToAlbum(file)
  toast(`保存成功,位置为：${file.path}`, shown)
  // Where nothing can show it, it lies among the documents all the same.
  await handOver.open(file).catch(console.warn)
}

async function saveToAlbum(file: DeviceFile) {
  try {
    await handOver.saveToAlbum(file, /mp4$/i.test(file.name) ? 'video' : 'picture')
    toast('保存成功', shown)
  } catch {
    toast('保存失败')
  }
}
