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

/** Read once: what the device was at the first question holds until the app restarts. */
function systemInfo() {
  try {
    held ??= readSystemInfo()
  } catch (error) {
    console.error('获取系统信息失败:', error)
    held = { statusBarHeight: 20, safeBottom: 0, platform: 'unknown' }
  }
  return held
}

/** In px. Headers need no measuring: `PageFrame` stands below the status bar by layout. */
export const getStatusBarHeight = () => systemInfo().statusBarHeight
