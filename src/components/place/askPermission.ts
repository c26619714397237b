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

/** Android's permission dialog doesn't give a reason, so this shows our own above it. */
async function withReason<Answer>(
  permission: keyof typeof reasons,
  requestPermission: () => Promise<Answer>,
) {
  if (platform() !== 'android') return requestPermission()
  const place = document.body.appendChild(document.createElement('div'))
  const notice = createApp(PermissionNotice, {
    name: permissionNames[permission],
    reason: reasons[permission],
  })
  notice.mount(place)
  try {
    return await requestPermission()
  } finally {
    notice.unmount()
    place.remove()
  }
}

async function ensureGranted(permission: keyof typeof reasons, refusal?: { content: string }) {
  if (await permissions.isGranted(permission).catch(() => false)) return true
  if (await withReason(permission, () => permissions.request(permission))) return true
  void offerSettings(permission, refusal)
  return false
}

/**
 * Whether the app may use a permission. Asks for it on Android; other systems ask by themselves on first use, so there
 * it returns true.
 */
export async function askPermission(permission: keyof typeof reasons) {
  if (permission === 'position' && !(await ensureLocationService())) return false
  return platform() !== 'android' || ensureGranted(permission)
}

/**
 * Whether field work can start, which needs the position. On any phone, a user who refuses the permission sees a
 * message.
 */
export const mayLocate = async () =>
  (await ensureLocationService()) &&
  ensureGranted('position', { content: '获取权限失败,请开启位置权限！' })
