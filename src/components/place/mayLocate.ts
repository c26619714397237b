import { askForLocationService, offerSettings } from '@/app/offerSettings'
import { permissions } from '@/device/permissions'

/** Work in the field needs the position. Whoever keeps it from the app is told so. */
export async function mayLocate() {
  if (!(await askForLocationService())) return false
  const granted =
    (await permissions.isGranted('position').catch(() => false)) ||
    (await permissions.request('position').catch(() => false))
  if (!granted) void offerSettings('position', { content: '获取权限失败,请开启位置权限！' })
  return granted
}
