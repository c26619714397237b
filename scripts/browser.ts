import { execFileSync } from 'node:child_process'

/** Browsers in order of preference. The headless shell is the first, because it needs half the CPU time. */
const browserCommands = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** Returns the path of the browser to use: `CHROMIUM_PATH`, else the first one found on PATH. */
export function browserPath() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  for (const name of browserCommands) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: 'pipe' }).trim()
    } catch {
      // Not installed: tries the next name.
    }
  }
  // Playwright then uses its own browser, which `scripts/check.sh` installs.
  return undefined
}

/** Turns off HTTP/3, and the browser's background requests to its vendor. */
export const quietBrowserArgs = ['--disable-quic', '--disable-background-networking']

/** Browser settings for a typical phone. */
export const phoneOptions = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  geolocation: { longitude: 112.96, latitude: 28.2 },
  permissions: ['geolocation'],
  // Turns off page transitions, during which two pages are on the screen.
  reducedMotion: 'reduce' as const,
}

/** Screen size of the smallest phones in use. */
export const smallPhoneOptions = { viewport: { width: 320, height: 640 } }

/** Enlarges the page's text, like a system font size of 130 %. Runs in the page. */
export function enlargeText() {
  const style = new CSSStyleSheet()
  style.replaceSync(':root { font-size: 130% !important }')
  document.adoptedStyleSheets.push(style)
}
