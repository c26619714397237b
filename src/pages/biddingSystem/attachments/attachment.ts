import { appConfig } from '@/api/client/serverAddresses'
import { confirm, toast } from '@/app/messages'
import {
  downloadAttachment,
  presentDocument,
  saveMedia,
} from '@/components/text/articles/downloadAttachment'
import { type DeviceFile, getDisplayPath } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { fileActions } from '@/device/shareOrSave'

const documentPattern = /\.(pdf|docx?|xlsx?|pptx?|txt)$/i
const picturePattern = /\.(jpe?g|png|gif|bmp)$/i
const videoPattern = /\.(mp4|mov|avi|mkv)$/i

/** Returns a stored file's name without its folders. */
export const getAttachmentName = (storedName: string) => storedName.split('/').at(-1) ?? storedName

/** Splits names joined by "," (`processFilesList`). */
export const splitAttachmentNames = (fileName: string | undefined) =>
  (fileName ?? '').split(',').filter(Boolean)

const getAttachmentUrl = (storedName: string) =>
  `${appConfig.baseUrl.dev}/portal/api/file/download?fileName=${encodeURIComponent(storedName)}`

/** Downloads a file attached to a notice, then saves or opens it. */
export const openAttachment = (storedName: string) =>
  downloadAttachment(getAttachmentUrl(storedName), { name: getAttachmentName(storedName) })

/**
 * Downloads a project document, then saves or opens it. On iPhones, more types of pictures and videos are saved to the
 * album, and files are shared if they aren't documents or can't be opened.
 */
export const openProjectDocument = (storedName: string) =>
  downloadAttachment(getAttachmentUrl(storedName), {
    name: getAttachmentName(storedName),
    present: platform() === 'ios' ? presentOnIphone : presentDocument,
  })

async function presentOnIphone(file: DeviceFile) {
  toast('文件下载成功')
  const errorText = '保存失败，请检查相册权限'
  if (picturePattern.test(file.name))
    return saveMedia(file, 'picture', { done: '图片已保存到相册', failed: errorText })
  if (videoPattern.test(file.name))
    return saveMedia(file, 'video', { done: '视频已保存到相册', failed: errorText })
  if (!documentPattern.test(file.name)) return share(file)
  try {
    await fileActions.open(file)
    toast('文件已打开')
  } catch {
    await share(file)
  }
}

async function share(file: DeviceFile) {
  try {
    const outcome = await fileActions.share({ file, text: `分享文件: ${file.name}` })
    if (outcome === 'shared') toast('分享成功')
  } catch {
    await confirm({
      title: '文件下载成功',
      content: `文件已保存到: ${getDisplayPath(file)}\n\n由于iOS系统限制，请手动将文件移动到您需要的位置。`,
      confirmText: '知道了',
      singleButton: true,
    })
  }
}
