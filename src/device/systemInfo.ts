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

let held: SystemInfo | undefined

/** Returns the system info. It is read once and then stays the same until the app restarts. */
function systemInfo() {
  try {
    held ??= readSystemInfo()
  } catch (error) {
    console.error('获取系统信息失败:', error)
    held = { statusBarHeight: 20, safeBottom: 0, platform: 'unknown' }
  }
  return held
}

/** Height in px. Headers don't need it, as the layout puts `PageFrame` below the status bar. */
export const getStatusBarHeight = () => systemInfo().statusBarHeight
