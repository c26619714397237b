import { loadingWhile } from '@/app/loadingWhile'
import { showDeviceError } from '@/app/offerSettings'
import { rememberPage } from '@/app/rememberPage'

/**
 * Shows the progress of a download, and a message if it fails. Returns undefined after a failure, or if the user has
 * left the page, so that no document opens over another page.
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
    if (isStillHere()) showDeviceError(error, '下载失败')
    return undefined
  }
}
