import { loadingWhile } from '@/app/loadingWhile'
import { tellFailure } from '@/app/offerSettings'

/** Shows how much of a file has come. Gives nothing when it does not arrive, which the user is told here. */
export async function whileDownloading<File>(
  download: (onProgress: (share: number) => void) => Promise<File>,
) {
  try {
    return await loadingWhile('下载 0%', (tell) =>
      download((share) => tell(`下载 ${Math.floor(share * 100)}%`)),
    )
  } catch (error) {
    tellFailure(error, '下载失败')
    return undefined
  }
}
