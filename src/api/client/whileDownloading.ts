import { loadingWhile } from '@/app/loadingWhile'
import { tellFailure } from '@/app/offerSettings'
import { rememberPage } from '@/app/rememberPage'

/**
 * Shows how much of a file has arrived. Returns nothing when the download failed, which the user has been told, or
 * when he has left the page: no document opens over something else.
 */
export async function whileDownloading<File>(
  download: (onProgress: (share: number) => void) => Promise<File>,
) {
  const stillHere = rememberPage()
  try {
    const file = await loadingWhile('下载 0%', (tell) =>
      download((share) => tell(`下载 ${Math.floor(share * 100)}%`)),
    )
    return stillHere() ? file : undefined
  } catch (error) {
    if (stillHere()) tellFailure(error, '下载失败')
    return undefined
  }
}
