import { loadingWhile } from '@/app/loadingWhile'
import { showDeviceError } from '@/app/offerSettings'
import { rememberPage } from '@/app/rememberPage'
import { FileRefusedError } from './upload'

/**
 * Shows the progress of a download. If it fails, shows a message and returns undefined. If the user has left the page,
 * only returns undefined, so that nothing opens over another page.
 */
export async function withDownloadProgress<DownloadedFile>(
  download: (onProgress: (progress: number) => void) => Promise<DownloadedFile>,
) {
  const isStillHere = rememberPage()
  try {
    const file = await loadingWhile('下载 0%', (setLoadingText) =>
      download((progress) => setLoadingText(`下载 ${Math.floor(progress * 100)}%`)),
    )
    return isStillHere() ? file : undefined
  } catch (error) {
    if (isStillHere())
      showDeviceError(error, error instanceof FileRefusedError ? error.message : '下载失败')
    return undefined
  }
}
