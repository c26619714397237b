import { platform } from './facility'

export interface SystemInfo {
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

const currentPage = () => document.querySelector('.page:not(.covered)') ?? document

/** Height in px of the first match inside the given element, else inside the page on top; 0 without one. */
export const getElementHeight = (selector: string, within: ParentNode = currentPage()) =>
  Promise.resolve(within.querySelector(selector)?.getBoundingClientRect().height ?? 0)

export const getHeadAreaHeight = async (selector = '#fixedHead', within?: ParentNode) =>
  getStatusBarHeight() + (await getElementHeight(selector, within))
