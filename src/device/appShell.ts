import { isNative } from './facility'

/** The app's lifecycle: foreground and background, back key, exit. */

let outsideTaskCount = 0
let barText: 'dark' | 'light' | undefined

/**
 * Runs a task that covers the app with a system screen, such as a camera, an album or a dialog. Returning from it does
 * not count as the app coming to the foreground.
 */
export async function outsideApp<T>(task: () => Promise<T>) {
  outsideTaskCount++
  try {
    return await task()
  } finally {
    // The system reports the return shortly after the task has ended.
    setTimeout(() => outsideTaskCount--, 500)
    // A camera may leave the status bar in the style of its own screen.
    if (barText) void setStatusBarText(barText)
  }
}

/** Calls the listener when the app enters or leaves the foreground, but not at the start. */
export async function onFront(listener: (inFront: boolean) => void) {
  const notifyListener = (inFront: boolean) => {
    if (outsideTaskCount === 0) listener(inFront)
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

/** Sets the colour of the status bar's text. */
export async function setStatusBarText(text: 'dark' | 'light') {
  if (!isNative()) return
  barText = text
  const { StatusBar, Style } = await import('@capacitor/status-bar')
  // The plug-in names its styles after the bar's background.
  await StatusBar.setStyle({ style: text === 'dark' ? Style.Light : Style.Dark })
}

interface AppleWebView {
  webkit?: {
    messageHandlers: Partial<Record<string, { postMessage: (message: unknown) => void }>>
  }
}

let forbidTimer: ReturnType<typeof setTimeout> | undefined

/**
 * Allows or forbids the swipe that closes a page on iPhones. With no page below, the swipe would show an old snapshot,
 * after a logout the previous user's. Call this before a page opens: the system then takes the snapshot of the page
 * below, and only if swipes are allowed.
 */
export function allowSwipeBack(allowed: boolean) {
  const sendToShell = () =>
    (window as AppleWebView).webkit?.messageHandlers.swipeBack?.postMessage(allowed)
  clearTimeout(forbidTimer)
  // Delayed, because after a swipe the snapshot stays until the page below is drawn.
  if (allowed) sendToShell()
  else forbidTimer = setTimeout(sendToShell, 1000)
}
