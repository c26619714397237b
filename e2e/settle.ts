import type { Page } from '@playwright/test'

/**
 * Waits inside the page until it has been idle for two checks in a row, because new requests may follow. On timeout,
 * returns what it was still waiting for.
 */
async function untilQuiet(limit: number) {
  const end = performance.now() + limit
  let waits: string | undefined
  for (let quiet = 0; quiet < 2;) {
    await new Promise((resolve) => setTimeout(resolve, 80))
    waits = whatWaits()
    quiet = waits ? 0 : quiet + 1
    if (performance.now() > end) break
  }
  return waits

  function whatWaits() {
    // A card hidden from screen readers is a placeholder. Pictures are checked below, because those further down load
    // only when the user scrolls near them.
    const waiting = ':is(.van-skeleton, .van-loading, .card[aria-hidden=true], [aria-busy=true])'
    const shown = (element: Element) => element.checkVisibility({ visibilityProperty: true })
    // The app's tab bar appears before the page above it. A page that can't open shows an alert.
    const opened = '.page:not(.covered) > :is(:not(.waiting, .tab-bar), .waiting:has([role=alert]))'
    if (!document.querySelector(opened)) return 'the page itself'
    if (window.serverCalls.open) return 'an answer'
    const sign = [...document.querySelectorAll(`${waiting}:not(.picture *)`)].find(shown)
    if (sign) return `${sign.className} ${sign.textContent.slice(0, 20)}`
    const onScreen = ({ top, bottom, left, right }: DOMRect) =>
      top < innerHeight && bottom > 0 && left < innerWidth && right > 0
    const picture = [...document.images].find(
      (image) => !image.complete && shown(image) && onScreen(image.getBoundingClientRect()),
    )
    return picture && `the picture ${picture.src}`
  }
}

/** Waits until the page is idle. On timeout, returns what it was still waiting for. */
export async function settle(page: Page, limit: number) {
  const end = Date.now() + limit
  let waits: string | undefined = 'a reload'
  // The development server reloads a page whose files change.
  while (waits === 'a reload' && Date.now() < end)
    waits = await page.evaluate(untilQuiet, end - Date.now()).catch(() => 'a reload')
  return waits
}
