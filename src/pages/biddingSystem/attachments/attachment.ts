import { appConfig } from '@/api/client/serverAddresses'
import { confirm, loadingWhile, toast } from '@/app/messages'
import type { DeviceFile } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'

const shown = { duration: 2000, mask: true }

/** Media by these very endings go to the album everywhere; "JPG" and "jpeg" count as documents. */
const media = /(MP4|mp4|jpg|png)$/

const documents = /^(pdf|docx?|xlsx?|pptx?|txt)$/
const pictures = /^(jpe?g|png|gif|bmp)$/
const films = /^(mp4|mov|avi|mkv)$/

/** The name that people know a stored file by. */
export const attachmentName = (stored: string) => stored.split('/').at(-1) ?? stored

/** Names joined by "," (`processFilesList`). */
export const attachmentsOf = (fileName: string | undefined) =>
  (fileName ?? '').split(',').filter(Boolean)

/**
 * Fetches a file that is attached to a notice, and hands it on: media to the album, documents to the
 * phone's own folder and viewer. `sorted`: an iPhone looks at each kind of document, and offers to share
 * what it can't show.
 */
export async function openAttachment(stored: string, { sorted = false } = {}) {
  const system = platform()
  const isMedia = media.test(stored)
  const address = `${appConfig.baseUrl.dev}/portal/api/file/download?fileName=${encodeURIComponent(stored)}`
  const name = attachmentName(stored)
  const file = await loadingWhile('下载 0%', (tell) =>
    transfer.download({
      address,
      name,
      amongDocuments: !isMedia,
      onProgress: (share) => tell(`下载 ${Math.floor(share * 100)}%`),
    }),
  ).catch(() => undefined)
  if (!file) return toast('下载失败')
  if (isMedia) return saveToAlbum(file, /mp4$/i.test(name), '保存成功', '保存失败')
  if (sorted && system === 'ios') return sortOnIphone(file)
  if (system === 'android') toast(`保存成功,位置为：${file.path ?? name}`, shown)
  // Where nothing can show it, it lies in its folder all the same.
  await handOver.open(file).catch(console.warn)
}

async function saveToAlbum(file: DeviceFile, isFilm: boolean, done: string, failed: string) {
  try {
    await handOver.saveToAlbum(file, isFilm ? 'video' : 'picture')
    toast(done, shown)
  } catch {
    toast(failed)
  }
}

async function sortOnIphone(file: DeviceFile) {
  toast('文件下载成功')
  const kind = file.name.split('.').at(-1)?.toLowerCase() ?? ''
  const noAlbum = '保存失败，请检查相册权限'
  if (pictures.test(kind)) return saveToAlbum(file, false, '图片已保存到相册', noAlbum)
  if (films.test(kind)) return saveToAlbum(file, true, '视频已保存到相册', noAlbum)
  if (!documents.test(kind)) return share(file)
  try {
    await handOver.open(file)
    toast('文件已打开')
  } catch {
    await share(file)
  }
}

async function share(file: DeviceFile) {
  try {
    const outcome = await handOver.share({ file, text: `分享文件: ${file.name}` })
    if (outcome === 'shared') toast('分享成功')
  } catch {
    await confirm({
      title: '文件下载成功',
      content: `文件已保存到: ${file.path ?? file.name}\n\n由于iOS系统限制，请手动将文件移动到您需要的位置。`,
      confirmText: '知道了',
      single: true,
    })
  }
}
