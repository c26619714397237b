import type { Page } from '@playwright/test'
import { setTimeout as wait } from 'node:timers/promises'

/** Names what the user still waits for. */
function whatWaits() {
  // A card hidden from screen readers stands where a real one will be.
  // Pictures are looked at below: those further down wait until somebody comes near.
  const waiting = ':is(.van-skeleton, .van-loading, .card[aria-hidden=true], [aria-busy=true])'
  const shown = (element: Element) => element.checkVisibility({ visibilityProperty: true })
  // The bar of the app's own tabs stands before the page above it.
  const opened = '.page:not(.covered) > :not(.waiting, .tab-bar)'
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

/** Waits until the page has nothing left to wait for, and tells what is missing when the time is up. */
export async function settle(page: Page, limit: number) {
  const end = Date.now() + limit
  let waits: string | undefined
  for (let quiet = 0; quiet < 2;) {
    await wait(80)
    // The development server reloads a page whose files change.
    waits = await page.evaluate(whatWaits).catch(() => 'a reload')
    quiet = waits ? 0 : quiet + 1
    if (Date.now() > end) break
  }
  return waits
}
