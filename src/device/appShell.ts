import { isNative } from './facility'

/** The app as the system sees it: in front or not, its back key, its end. */

let outside = 0
let barText: 'dark' | 'light' | undefined

/**
 * Runs something that covers the app with a screen of the system's: a camera, an album, a dialog.
 * Coming back from it does not count as the app coming to the front.
 */
export async function outsideApp<T>(task: () => Promise<T>) {
  outside++
  try {
    return await task()
  } finally {
    // The system tells of the return a little after the answer.
    setTimeout(() => outside--, 500)
    // A camera leaves the bar as it was in its own screen.
    if (barText) void setStatusBarText(barText)
  }
}

/** Told each time the app comes to the front or leaves it; not at the start. */
export async function onFront(listener: (inFront: boolean) => void) {
  const tell = (inFront: boolean) => {
    if (outside === 0) listener(inFront)
  }
  if (isNative()) {
    const { App } = await import('@capacitor/app')
    await App.addListener('appStateChange', ({ isActive }) => tell(isActive))
  } else {
    document.addEventListener('visibilitychange', () => tell(!document.hidden))
  }
}

/** Android's back key. The listener answers false where the app should end. */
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

/** Colour of the status bar's text. */
export async function setStatusBarText(text: 'dark' | 'light') {
  if (!isNative()) return
  barText = text
  const { StatusBar, Style } = await import('@capacitor/status-bar')
  // The plug-in names its styles after the bar's ground.
  await StatusBar.setStyle({ style: text === 'dark' ? Style.Light : Style.Dark })
}

interface AppleWebView {
  webkit?: {
    messageHandlers: Partial<Record<string, { postMessage: (message: unknown) => void }>>
  }
}

let forbidding: ReturnType<typeof setTimeout> | undefined

/**
 * iPhones close a page by a sideways swipe. Where none lies below, it would uncover an old picture, after a logout
 * one of the last user's. Before a page opens, this must be told first: the system then takes its picture of the
 * page below, and only while swipes are allowed.
 */
export function allowSwipeBack(allowed: boolean) {
  const tell = () =>
    (window as AppleWebView).webkit?.messageHandlers.swipeBack?.postMessage(allowed)
  clearTimeout(forbidding)
  // A swipe that has just closed a page still shows its picture, until the page below is drawn.
  if (allowed) tell()
  else forbidding = setTimeout(tell, 1000)
}
