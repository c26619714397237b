import { platform } from '@/device/facility'
import { type Permission, PermissionRefused, permissions } from '@/device/permissions'
import { confirm, toast } from './messages'

export const permissionNames: Record<Permission, string> = {
  camera: '相机',
  album: '相册',
  position: '位置',
  storage: '存储空间',
}

async function askToOpenSettings(title: string, content: string, open: () => Promise<void>) {
  // A web page can't open the browser's settings.
  const buttonOptions = platform() === 'web' ? { singleButton: true } : { confirmText: '去设置' }
  if (await confirm({ title, content, ...buttonOptions })) await open()
}

/**
 * Whether the location service is on. If not, offers to open its settings. Call this before checking the location
 * permission, which can't be read or used while the service is off.
 */
export async function ensureLocationService() {
  const isOn = await permissions.isLocationServiceOn()
  if (!isOn)
    void askToOpenSettings('定位服务已关闭', '请打开定位服务功能', permissions.openLocationSettings)
  return isOn
}

/** Offers to open the settings, because after a refusal the phone may never show the permission prompt again. */
export const offerSettings = (
  permission: Permission,
  {
    title = `没有${permissionNames[permission]}权限`,
    content = `请在系统设置中允许使用${permissionNames[permission]}`,
  } = {},
) => askToOpenSettings(title, content, permissions.openAppSettings)

/**
 * Reports an error of a device function: if a permission is missing, offers to open the settings; otherwise shows
 * `errorText`, if given, as a toast.
 */
export function showDeviceError(error: unknown, errorText?: string) {
  console.warn(error)
  if (error instanceof PermissionRefused) void offerSettings(error.permission, { title: errorText })
  else toast(errorText)
}
