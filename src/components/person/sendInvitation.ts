import { loadingWhile } from '@/app/loadingWhile'
import { msg, toast } from '@/app/messages'
import type { DeviceFile } from '@/device/deviceFile'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { wait } from '@/utils/wait'
import { imageAddress } from '../media/imageAddress'
import { askPermission } from '../place/askPermission'

const download = () =>
  transfer
    .download({
      address: imageAddress('project-plenta/imgs/user/share_invite.png'),
      name: 'share_invite.png',
    })
    .catch(() => undefined)

async function toAlbum(picture: DeviceFile) {
  await wait(500)
  // Saving while the system still asks would fail.
  await askPermission('album').catch(() => false)
  return handOver.saveToAlbum(picture, 'picture').then(
    () => true,
    () => false,
  )
}

/** Answers false when the phone's album refuses the picture. */
export async function saveInvitation() {
  const saved = await loadingWhile('正在保存', async () => {
    await wait(1000)
    const picture = await download()
    return picture && toAlbum(picture)
  })
  msg(saved ? '已保存至系统相册' : '保存失败')
  return saved !== false
}

/** Answers false when the share sheet does not open. `wanted`: whether the user still waits for it. */
export async function shareInvitation(wanted: () => boolean) {
  const picture = await download()
  if (!picture || !wanted()) return true
  const outcome = await handOver.share({ file: picture }).catch(() => undefined)
  if (outcome === 'downloaded') toast('图片已下载，可以发给好友了')
  return !!outcome
}
