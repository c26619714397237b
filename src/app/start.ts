import { type Ref, watch } from 'vue'
import { onBackKey, onFront } from '@/device/appShell'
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
  inputIsHeld,
  reLaunch,
  runHideHooks,
  runShowHooks,
  systemBack,
  topPage,
} from './pageStack'

/** Runs once at app start. Until the user has agreed, it reads and requests nothing. */
export function launch(agreed: Ref<boolean>) {
  enableKeyboardNavigation()
  restoreLostFocus()
  if (matchMedia('(any-hover: hover) and (pointer: fine)').matches)
    void import('./mouseAsFinger').then(({ serveMouse }) => {
      serveMouse()
    })
  // The back key must not skip the consent prompt.
  void onBackKey(() => !agreed.value || systemBack())
  watch(agreed, startAfterConsent, { immediate: true })
}

function startAfterConsent(agreed: boolean) {
  if (!agreed) return
  beforeTabSwitch((route) => {
    if (route === 'pages/homeUser/user') emit('pauseVideo')
  })
  void onFront((inFront) => {
    if (inFront) {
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
 * Stores header heights for pages with their own header. A logout clears them until the app returns to the foreground.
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
 * Reopens the home tab, which is empty after an offline start, on the first connection. If the user is filling in a
 * form, waits until the user returns to the tab.
 */
export async function watchForFirstNetwork() {
  if ((await network.type()) !== 'none') return
  const stopWatching = await network.watch((type) => {
    if (type === 'none') return
    stopWatching()
    const reopenHome = () => void reLaunch(`/${homeRoute}`)
    if (inputIsHeld()) watch(() => topPage.value?.route === homeRoute, reopenHome, { once: true })
    else reopenHome()
  })
}

let isAsking = false

async function checkLocationService() {
  // Browsers prompt for location access when a page needs it.
  if (platform() === 'web' || isAsking || (await permissions.isLocationServiceOn())) return
  isAsking = true
  await confirm({ title: '提示', content: '请打开定位服务功能', singleButton: true })
  isAsking = false
  await permissions.openLocationSettings()
}
