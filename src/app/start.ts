import { type Ref, watch } from 'vue'
import { onBackKey, onFront } from '@/device/appShell'
import { platform } from '@/device/facility'
import { network } from '@/device/network'
import { permissions } from '@/device/permissions'
import { storage } from '@/device/storage'
import { readSystemInfo } from '@/device/systemInfo'
import { emit } from './events'
import { serveKeyboard } from './keyboard'
import { catchFocus } from './lostFocus'
import { confirm } from './messages'
import {
  appHidden,
  beforeTabSwitch,
  inputIsHeld,
  reLaunch,
  showAgain,
  systemBack,
  topPage,
} from './pageStack'

/** Runs once at app start. Until the user has agreed, it reads and requests nothing. */
export function launch(agreed: Ref<boolean>) {
  serveKeyboard()
  catchFocus()
  if (matchMedia('(any-hover: hover) and (pointer: fine)').matches)
    void import('./mouseAsFinger').then(({ serveMouse }) => {
      serveMouse()
    })
  // The back key can't skip the question for consent.
  void onBackKey(() => !agreed.value || systemBack())
  watch(agreed, begin, { immediate: true })
}

function begin(agreed: boolean) {
  if (!agreed) return
  beforeTabSwitch((route) => {
    if (route === 'pages/homeUser/user') emit('pauseVideo')
  })
  void onFront((inFront) => {
    if (inFront) {
      cameToFront()
      showAgain()
    } else appHidden()
  })
  void watchForFirstNetwork()
  cameToFront()
}

/** Runs at startup and each time the app returns to the foreground. */
function cameToFront() {
  keepHeights()
  void checkLocationService()
}

/**
 * Stores both heights for pages with their own header. A logout clears them; the next return to the foreground stores
 * them again.
 */
function keepHeights() {
  try {
    storage.set('topHeight', `${readSystemInfo().statusBarHeight}px`)
    storage.set('menuButtonHeight', '')
  } catch {
    // The heights stored earlier remain in use.
  }
}

const home = 'pages/homePage/index/index'

/**
 * If the app starts offline, the home tab is empty: the first connection opens it again. If the user is filling in a
 * form, that waits until the user returns to the tab.
 */
export async function watchForFirstNetwork() {
  if ((await network.type()) !== 'none') return
  const end = await network.watch((type) => {
    if (type === 'none') return
    end()
    const openAnew = () => void reLaunch(`/${home}`)
    if (inputIsHeld()) watch(() => topPage.value?.route === home, openAnew, { once: true })
    else openAnew()
  })
}

let asking = false

async function checkLocationService() {
  // A browser asks for the position itself when a page needs it.
  if (platform() === 'web' || asking || (await permissions.locationServiceOn())) return
  asking = true
  await confirm({ title: '提示', content: '请打开定位服务功能', single: true })
  asking = false
  await permissions.openLocationSettings()
}
