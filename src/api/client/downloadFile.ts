import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import { type DeviceFile, getDisplayPath } from '@/device/deviceFile'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { findRefusal } from './findRefusal'
import { withDownloadProgress } from './withDownloadProgress'

const pictureExtensions = ['png', 'jpg', 'jpeg', 'gif', 'bmp', 'webp']
const videoExtensions = ['mp4', 'mov', 'avi', 'rmvb', 'mkv', '3gp', 'flv']

/** File extensions by content type, for URLs without an extension. */
const extensionsByType: Record<string, string> = {
  'application/pdf': 'pdf',
  'application/msword': 'doc',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': 'docx',
  'application/vnd.ms-excel': 'xls',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  'application/zip': 'zip',
  'text/plain': 'txt',
  'image/png': 'png',
  'image/jpeg': 'jpg',
  'video/mp4': 'mp4',
}

/** Downloads a file. Saves pictures and videos to the album, and opens other files. */
export async function downloadFile(url: string) {
  if (!url) {
    toast('文件地址为空')
    return
  }
  const result = await withDownloadProgress((onProgress) => fetchFile(url, onProgress))
  if (result)
    await saveOrOpen(result.file, result.extension).catch((error: unknown) =>
      showDeviceError(error, '保存失败'),
    )
}

async function fetchFile(url: string, onProgress: (progress: number) => void) {
  const extension = findUrlExtension(url) ?? (await fetchExtension(url))
  const file = await transfer.download({
    url,
    name: `${Date.now()}.${extension}`,
    onProgress,
    findRefusal,
  })
  return { file, extension: extension.toLowerCase() }
}

async function saveOrOpen(file: DeviceFile, extension: string) {
  const isPicture = pictureExtensions.includes(extension)
  if (!isPicture && !videoExtensions.includes(extension)) return openOrSaveDocument(file)
  await fileActions.saveToAlbum(file, isPicture ? 'picture' : 'video')
  toast('已保存到相册', { icon: 'success' })
}

async function openOrSaveDocument(file: DeviceFile) {
  try {
    await fileActions.open(file)
  } catch {
    showSavedPath(await fileActions.saveToDocuments(file))
  }
}

/** Shows the path of a saved document that no app on the phone can open, so that the user can still find or send it. */
export const showSavedPath = (savedFile: DeviceFile) =>
  toast(`手机打不开这个文件，已保存到：${getDisplayPath(savedFile)}`)

// Accepts only letters and digits, because the extension becomes part of a local path.
const findUrlExtension = (url: string) => /\.([a-z\d]+)$/i.exec(url.replace(/[?#].*$/, ''))?.[1]

/** Some URLs have the file name in the query: "/download?fileName=x.jpg". */
const findQueryExtension = (url: string) =>
  [...new URL(url, location.href).searchParams.values()]
    .map((value) => /\.([a-z\d]+)$/i.exec(value)?.[1])
    .find(Boolean)

async function fetchExtension(url: string) {
  const reply = await fetch(url, { signal: AbortSignal.timeout(60_000) })
  void reply.body?.cancel()
  const [contentType = ''] = (reply.headers.get('Content-Type') ?? '').split(';')
  // The server sends errors as JSON, whatever the status.
  if (!reply.ok || contentType === 'application/json') throw new Error(`${url} holds no file`)
  const nameMatch = /filename="?[^";]*\.([a-z\d]+)"?\s*(?:;|$)/i.exec(
    reply.headers.get('Content-Disposition') ?? '',
  )
  return nameMatch?.[1] ?? extensionsByType[contentType] ?? findQueryExtension(url) ?? 'bin'
}
