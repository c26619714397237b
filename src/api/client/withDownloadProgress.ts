import { loadingWhile } from '@/app/loadingWhile'
import { showDeviceError } from '@/app/offerSettings'
import { rememberPage } from '@/app/rememberPage'

/**
 * Shows the progress of a download. Returns undefined if it failed, after a toast, or if the user has left the page: no
 * document may open over another page.
 */
export async function withDownloadProgress<File>(
  download: (onProgress: (share: number) => void) => Promise<File>,
) {
  const isStillHere = rememberPage()
  try {
    const file = await loadingWhile('下载 0%', (tell) =>
      download((share) => tell(`下载 ${Math.floor(share * 100)}%`)),
    )
    return isStillHere() ? file : undefined
  } catch (error) {
    if (isStillHere()) showDeviceError(error, '下载失败')
    return undefined
  }
}
