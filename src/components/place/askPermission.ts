import { createApp } from 'vue'
import { askForLocationService, offerSettings, permissionNames } from '@/app/offerSettings'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import PermissionNotice from './PermissionNotice.vue'

const reasons = {
  camera: '用于拍摄照片和视频，并上传到您填写的内容中',
  album: '用于选取您要上传的照片和视频，或把图片保存到相册',
  position: '用于显示您附近的内容，并标记地块和照片的位置',
}

/**
 * Answers whether the app may use something. Android's question names no reason, so ours stands
 * above it; elsewhere the system asks by itself when the time comes.
 */
export async function askPermission(permission: keyof typeof reasons) {
  if (permission === 'position' && !(await askForLocationService())) return false
  if (platform() !== 'android' || (await permissions.isGranted(permission))) return true
  const place = document.body.appendChild(document.createElement('div'))
  const notice = createApp(PermissionNotice, {
    name: permissionNames[permission],
    reason: reasons[permission],
  })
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
