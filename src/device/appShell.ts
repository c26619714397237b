import { isNative } from './facility'

/** The app's shell: foreground and background, back key, back swipe, status bar. */

let outsideTaskCount = 0
let statusBarText: 'dark' | 'light' | undefined

/**
 * Runs a task that covers the app with a system screen, such as a camera, an album or a dialog. Listeners of
 * `onForegroundChange` aren't called when this screen opens or closes.
 */
export async function runOutsideApp<T>(task: () => Promise<T>) {
  outsideTaskCount++
  try {
    return await task()
  } finally {
    // The system reports the return shortly after the task has ended.
    setTimeout(() => outsideTaskCount--, 500)
    // A camera may change the status bar's style and not restore it.
    if (statusBarText) void setStatusBarText(statusBarText)
  }
}

/** Calls the listener when the app enters or leaves the foreground, but not at its start or for `runOutsideApp`. */
export async function onForegroundChange(listener: (isInForeground: boolean) => void) {
  let wasInForeground = true
  const notifyListener = (isInForeground: boolean) => {
    // Android reports the foreground again each time a system dialog over the app closes.
    const hasChanged = isInForeground !== wasInForeground
    wasInForeground = isInForeground
    if (hasChanged && outsideTaskCount === 0) listener(isInForeground)
  }
  if (isNative()) {
    const { App } = await import('@capacitor/app')
    await App.addListener('appStateChange', ({ isActive }) => notifyListener(isActive))
  } else {
    document.addEventListener('visibilitychange', () => notifyListener(!document.hidden))
  }
}

/** Handles Android's back key. The app exits if the listener returns false. */
export async function onBackKey(listener: () => boolean) {
  if (!isNative()) return
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', () => {
    if (!listener()) void App.exitApp()
  })
}

export async function exitApp() {
  if (!isNative()) return
  const { App } = await import('@capacitor/app')
  await App.exitApp()
}

/** Whether pages extend under the status bar. In older Android web views, it has a nearly white bar of its own. */
const isBarOverPage = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--safe-top')) > 0

/** Sets the colour of the status bar's text. It is always dark if the bar doesn't have the page's colour. */
export async function setStatusBarText(textColour: 'dark' | 'light') {
  if (!isNative()) return
  statusBarText = textColour
  const { StatusBar, Style } = await import('@capacitor/status-bar')
  // The plug-in names its styles after the bar's background.
  const isLight = textColour === 'light' && isBarOverPage()
  await StatusBar.setStyle({ style: isLight ? Style.Dark : Style.Light })
}

interface AppleWebView {
  webkit?: {
    messageHandlers: Partial<Record<string, { postMessage: (message: unknown) => void }>>
  }
}

let forbidTimer: ReturnType<typeof setTimeout> | undefined

/**
 * Allows or forbids the swipe that closes a page on iPhones. Without a page below, it would show an old snapshot,
 * possibly of the previous user's page. Call this before a page opens: this is when iOS takes the snapshot of the page
 * below, and only if swipes are allowed.
 */
export function allowSwipeBack(isAllowed: boolean) {
  const sendToShell = () =>
    (window as AppleWebView).webkit?.messageHandlers.swipeBack?.postMessage(isAllowed)
  clearTimeout(forbidTimer)
  // Forbids with a delay, because after a swipe the snapshot must stay visible until the page below is drawn.
  if (isAllowed) sendToShell()
  else forbidTimer = setTimeout(sendToShell, 1000)
}
