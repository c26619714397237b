import { type Ref, watch } from 'vue'
import { onBackKey, onForegroundChange } from '@/device/appShell'
import { platform } from '@/device/facility'
import { network } from '@/device/network'
import { permissions } from '@/device/permissions'
import { storage } from '@/device/storage'
import { readSystemInfo } from '@/device/systemInfo'
import { emit } from './events'
import { enableKeyboardNavigation } from './keyboard'
import { restoreLostFocus } from './lostFocus'
import { confirm } from './messages'
import {
  beforeTabSwitch,
  handleBackKey,
  hasUnsavedPages,
  reLaunch,
  runHideHooks,
  runShowHooks,
  topPage,
} from './pageStack'

/** Starts the app. While `hasConsent` is false, it reads no device data and sends no requests. */
export function launch(hasConsent: Ref<boolean>) {
  enableKeyboardNavigation()
  restoreLostFocus()
  if (matchMedia('(any-hover: hover) and (pointer: fine)').matches)
    void import('./mouseDragging').then(({ enableMouseDragging }) => {
      enableMouseDragging()
    })
  // The back key must not skip the consent prompt.
  void onBackKey(() => !hasConsent.value || handleBackKey())
  watch(hasConsent, startAfterConsent, { immediate: true })
}

function startAfterConsent(hasConsent: boolean) {
  if (!hasConsent) return
  beforeTabSwitch((route) => {
    if (route === 'pages/homeUser/user') emit('pauseVideo')
  })
  void onForegroundChange((isInForeground) => {
    if (isInForeground) {
      handleForeground()
      runShowHooks()
    } else runHideHooks()
  })
  void watchForFirstNetwork()
  handleForeground()
}

/** Runs at startup and each time the app returns to the foreground. */
function handleForeground() {
  storeHeaderHeights()
  void checkLocationService()
}

/**
 * Stores header heights for `TopHeight` and for code outside the app. A logout deletes them until the app returns to
 * the foreground.
 */
function storeHeaderHeights() {
  try {
    storage.set('topHeight', `${readSystemInfo().statusBarHeight}px`)
    storage.set('menuButtonHeight', '')
  } catch {
    // The heights stored earlier remain in use.
  }
}

const homeRoute = 'pages/homePage/index/index'

/**
 * After an offline start, the home tab is empty: reopens it when the phone is online for the first time. If a page has
 * unsaved input, waits until the user returns to the tab.
 */
export async function watchForFirstNetwork() {
  if ((await network.type()) !== 'none') return
  const stopWatching = await network.watch((type) => {
    if (type === 'none') return
    stopWatching()
    const reopenHome = () => void reLaunch(`/${homeRoute}`)
    if (hasUnsavedPages())
      watch(() => topPage.value?.route === homeRoute, reopenHome, { once: true })
    else reopenHome()
  })
}

let isAsking = false

async function checkLocationService() {
  // Browsers prompt for location access when a page needs it. iPhones don't let apps open the settings with this switch,
  // so the dialog would return each time.
  if (platform() !== 'android' || isAsking || (await permissions.isLocationServiceOn())) return
  isAsking = true
  await confirm({ title: '提示', content: '请打开定位服务功能', singleButton: true })
  isAsking = false
  await permissions.openLocationSettings()
}
