import { platform } from './facility'

interface SystemInfo {
  statusBarHeight: number
  safeBottom: number
  platform: 'android' | 'ios' | 'web' | 'unknown'
}

const insetOf = (name: string) =>
  Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name)) || 0

export const readSystemInfo = (): SystemInfo => ({
  statusBarHeight: insetOf('--safe-top'),
  safeBottom: insetOf('--safe-bottom'),
  platform: platform(),
})

let cachedInfo: SystemInfo | undefined

/** Returns the system info. It is read once and then stays the same until the app restarts. */
function getSystemInfo() {
  try {
    cachedInfo ??= readSystemInfo()
  } catch (error) {
    console.error('获取系统信息失败:', error)
    cachedInfo = { statusBarHeight: 20, safeBottom: 0, platform: 'unknown' }
  }
  return cachedInfo
}

/** Height in px. Headers don't need it, as the layout puts `PageFrame` below the status bar. */
export const getStatusBarHeight = () => getSystemInfo().statusBarHeight
