import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import type { DeviceFile } from '@/device/deviceFile'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { wait } from '@/utils/wait'
import { imageUrl } from '../media/imageUrl'

const downloadPoster = () =>
  transfer.download({
    url: imageUrl('project-plenta/imgs/user/share_invite.png'),
    name: 'share_invite.png',
  })

/** Saves the invitation poster in the phone's album. Returns false only if the phone can't save it. */
export async function saveInvitation() {
  let poster: DeviceFile | undefined
  try {
    await loadingWhile('正在保存', async () => {
      await wait(1000)
      poster = await downloadPoster()
      await wait(500)
      await fileActions.saveToAlbum(poster, 'picture')
    })
    toast('已保存至系统相册')
    return true
  } catch (error) {
    showDeviceError(error, '保存失败')
    return !poster
  }
}

/** Shares the invitation poster. Returns false if the phone can't. `isStillWanted`: whether the popup is still open. */
export async function shareInvitation(isStillWanted: () => boolean) {
  const poster = await downloadPoster().catch((error: unknown) => showDeviceError(error))
  if (!poster || !isStillWanted()) return true
  const outcome = await fileActions.share({ file: poster }).catch(() => undefined)
  if (outcome === 'downloaded') toast('图片已下载，可以发给好友了')
  return !!outcome
}
