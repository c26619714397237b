import { loadingWhile } from '@/app/loadingWhile'
import { tellFailure } from '@/app/offerSettings'
import { rememberPage } from '@/app/rememberPage'

/**
 * Shows how much of a file has come. Gives nothing when it does not arrive, which the user is told here, nor where he
 * has left meanwhile: no document opens over what he does by then.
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
