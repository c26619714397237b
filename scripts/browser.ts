import { execFileSync } from 'node:child_process'

/** The one without windows first: it needs half the processor's time. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** The browser for journeys and the benchmark: the setting, else the first found on PATH. */
export function browserPath() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  for (const name of names) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: 'pipe' }).trim()
    } catch {
      // The next name may be there.
    }
  }
  // Playwright's own browser, where `scripts/check.sh` installed it.
  return undefined
}

/** Keeps a test browser from calling its maker. */
export const quietBrowser = ['--disable-quic', '--disable-background-networking']

/** A phone as most farmers hold one. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  geolocation: { longitude: 112.96, latitude: 28.2 },
  permissions: ['geolocation'],
  // Pages that slide would be on the screen twice.
  reducedMotion: 'reduce' as const,
}

/** The smallest phone that people still use. */
export const smallPhone = { viewport: { width: 320, height: 640 } }

/** Runs in the page: its type is as large as with the system's font size at 130 %. */
export function largeType() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { font-size: 130% !important }')
  document.adoptedStyleSheets.push(style)
}
