import { createApp } from 'vue'
import { confirm } from '@/app/messages'
import { platform } from '@/device/facility'
import { type Permission, permissions } from '@/device/permissions'
import PermissionNotice from './PermissionNotice.vue'

const uses = {
  camera: { name: '相机', reason: '用于拍摄照片和视频，并上传到您填写的内容中' },
  album: { name: '相册', reason: '用于选取您要上传的照片和视频，或把图片保存到相册' },
  position: { name: '位置', reason: '用于显示您附近的内容，并标记地块和照片的位置' },
}

/**
 * Answers whether the app may use something. Android's question names no reason, so ours stands
 * above it; elsewhere the system asks by itself when the time comes.
 */
export async function askPermission(permission: Permission) {
  if (platform() !== 'android' || (await permissions.isGranted(permission))) return true
  const place = document.body.appendChild(document.createElement('div'))
  const notice = createApp(PermissionNotice, uses[permission])
  notice.mount(place)
  let granted = false
  try {
    granted = await permissions.request(permission)
  } finally {
    notice.unmount()
    place.remove()
  }
  if (!granted) void offerSettings(permission)
  return granted
}

/** Once refused, Android asks no more: the way back leads through its settings. */
export async function offerSettings(permission: Permission) {
  const { name } = uses[permission]
  const content = `请在系统设置中允许使用${name}`
  if (await confirm({ title: `没有${name}权限`, content, confirmText: '去设置' }))
    await permissions.openAppSettings()
}
