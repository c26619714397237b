import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { showDeviceError } from '@/app/offerSettings'
import type { DeviceFile } from '@/device/deviceFile'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { wait } from '@/utils/wait'
import { imageUrl } from '../media/imageUrl'

const download = () =>
  transfer.download({
    address: imageUrl('project-plenta/imgs/user/share_invite.png'),
    name: 'share_invite.png',
  })

/** Returns false if the phone refuses to save the picture in its album. */
export async function saveInvitation() {
  let picture: DeviceFile | undefined
  try {
    await loadingWhile('正在保存', async () => {
      await wait(1000)
      picture = await download()
      await wait(500)
      await fileActions.saveToAlbum(picture, 'picture')
    })
    toast('已保存至系统相册')
    return true
  } catch (error) {
    showDeviceError(error, '保存失败')
    return !picture
  }
}

/** Returns false if the share sheet can't be opened. `wanted`: whether the user is still waiting for it. */
export async function shareInvitation(wanted: () => boolean) {
  const picture = await download().catch((error: unknown) => showDeviceError(error))
  if (!picture || !wanted()) return true
  const outcome = await fileActions.share({ file: picture }).catch(() => undefined)
  if (outcome === 'downloaded') toast('图片已下载，可以发给好友了')
  return !!outcome
}
