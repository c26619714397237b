import { createApp } from 'vue'
import { ensureLocationService, offerSettings, permissionNames } from '@/app/offerSettings'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'
import PermissionNotice from './PermissionNotice.vue'

const reasons = {
  camera: '用于拍摄照片和视频，并上传到您填写的内容中',
  album: '用于选取您要上传的照片和视频，或把图片保存到相册',
  position: '用于显示您附近的内容，并标记地块和照片的位置',
}

/** Shows why the app needs a permission while Android asks for it: Android's own dialog gives no reason. */
async function requestWithReason<Result>(
  permission: keyof typeof reasons,
  requestPermission: () => Promise<Result>,
) {
  if (platform() !== 'android') return requestPermission()
  const container = document.body.appendChild(document.createElement('div'))
  const notice = createApp(PermissionNotice, {
    name: permissionNames[permission],
    reason: reasons[permission],
  })
  notice.mount(container)
  try {
    return await requestPermission()
  } finally {
    notice.unmount()
    container.remove()
  }
}

async function ensureGranted(
  permission: keyof typeof reasons,
  refusalDialog?: { content: string },
) {
  if (await permissions.isGranted(permission).catch(() => false)) return true
  if (await requestWithReason(permission, () => permissions.request(permission))) return true
  void offerSettings(permission, refusalDialog)
  return false
}

/**
 * Returns whether the app may use a permission, and requests it on Android if necessary. Other systems ask the user on
 * first use, so there it returns false only if the location service is off.
 */
export async function askPermission(permission: keyof typeof reasons) {
  if (permission === 'position' && !(await ensureLocationService())) return false
  return platform() !== 'android' || ensureGranted(permission)
}

/**
 * Returns whether the app may locate the user, and requests the permission if necessary. Call it before field work: if
 * it returns false, a dialog has told the user what to do.
 */
export const mayLocate = async () =>
  (await ensureLocationService()) &&
  ensureGranted('position', { content: '获取权限失败,请开启位置权限！' })
