import { platform } from '@/device/facility'
import { type Permission, PermissionRefused, permissions } from '@/device/permissions'
import { confirm, toast } from './messages'

export const permissionNames: Record<Permission, string> = {
  camera: '相机',
  album: '相册',
  position: '位置',
  storage: '存储空间',
}

async function leadToSettings(title: string, content: string, open: () => Promise<void>) {
  // A browser's settings can't be opened from here.
  const way = platform() === 'web' ? { single: true } : { confirmText: '去设置' }
  if (await confirm({ title, content, ...way })) await open()
}

/** The phone's own switch comes first: while it is off, no permission helps, and none can be read. */
export async function askForLocationService() {
  const isOn = await permissions.locationServiceOn()
  if (!isOn)
    void leadToSettings('定位服务已关闭', '请打开定位服务功能', permissions.openLocationSettings)
  return isOn
}

/** After a refusal, a phone never asks again: only its settings help. */
export const offerSettings = (
  permission: Permission,
  {
    title = `没有${permissionNames[permission]}权限`,
    content = `请在系统设置中允许使用${permissionNames[permission]}`,
  } = {},
) => leadToSettings(title, content, permissions.openAppSettings)

/**
 * Tells the user that the phone didn't do what it was asked to; without a text, nothing. If a permission is missing,
 * it leads to the settings.
 */
export function tellFailure(error: unknown, failed?: string) {
  console.warn(error)
  if (error instanceof PermissionRefused) void offerSettings(error.permission, { title: failed })
  else toast(failed)
}
