import { type Permission, PermissionRefused, permissions } from '@/device/permissions'
import { confirm, toast } from './messages'

export const permissionNames: Record<Permission, string> = {
  camera: '相机',
  album: '相册',
  position: '位置',
  storage: '存储空间',
}

/** Once refused, a phone asks no more: the way back leads through its settings. */
export async function offerSettings(
  permission: Permission,
  {
    title = `没有${permissionNames[permission]}权限`,
    content = `请在系统设置中允许使用${permissionNames[permission]}`,
  } = {},
) {
  if (await confirm({ title, content, confirmText: '去设置' })) await permissions.openAppSettings()
}

/**
 * Says that the phone didn't do what it was asked for, or nothing without a text. Where its user keeps the app from it,
 * he learns the way out.
 */
export function tellFailure(
  error: unknown,
  failed?: string,
  say: (text: string | undefined) => void = toast,
) {
  console.warn(error)
  if (error instanceof PermissionRefused) void offerSettings(error.permission, { title: failed })
  else say(failed)
}
