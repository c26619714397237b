import { platform } from './facility'

interface SystemInfo {
  statusBarHeight: number
  safeBottom: number
  platform: 'android' | 'ios' | 'web' | 'unknown'
}

const readInset = (name: string) =>
  Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name)) || 0

export const readSystemInfo = (): SystemInfo => ({
  statusBarHeight: readInset('--safe-top'),
  safeBottom: readInset('--safe-bottom'),
  platform: platform(),
})

let cachedInfo: SystemInfo | undefined

/** Returns the system info, which is read only once. */
function getSystemInfo() {
  try {
    cachedInfo ??= readSystemInfo()
  } catch (error) {
    console.error('获取系统信息失败:', error)
    cachedInfo = { statusBarHeight: 20, safeBottom: 0, platform: 'unknown' }
  }
  return cachedInfo
}

/** Returns the height in px. Headers in a `PageFrame` don't need it, as they are already below the status bar. */
export const getStatusBarHeight = () => getSystemInfo().statusBarHeight
