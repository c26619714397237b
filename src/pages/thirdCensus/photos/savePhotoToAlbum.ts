import { offerSettings } from '@/app/offerSettings'
import type { DeviceFile } from '@/device/deviceFile'
import { platform } from '@/device/facility'
import { PermissionRefused } from '@/device/permissions'
import { fileActions } from '@/device/shareOrSave'

/**
 * Saves a survey photo to the phone's album. Does nothing in a browser, because that would download each photo.
 */
export async function savePhotoToAlbum(photo: DeviceFile) {
  if (platform() === 'web') return
  try {
    await fileActions.saveToAlbum(photo, 'picture')
  } catch (error) {
    if (!(error instanceof PermissionRefused)) return console.warn(error)
    void offerSettings('album', {
      title: '需要相册权限',
      content: '保存图片需要相册权限，请在设置中开启',
    })
  }
}
