import type { Page } from '@playwright/test'

/**
 * Waits inside the page until two checks in a row find it idle, because a response may cause new requests. On timeout,
 * returns what the page is still waiting for.
 */
async function waitUntilQuiet(maxWaitMs: number) {
  const end = performance.now() + maxWaitMs
  let pendingWork: string | undefined
  for (let quietChecks = 0; quietChecks < 2;) {
    await new Promise((resolve) => setTimeout(resolve, 80))
    pendingWork = findPendingWork()
    quietChecks = pendingWork ? 0 : quietChecks + 1
    if (performance.now() > end) break
  }
  return pendingWork

  function findPendingWork() {
    // A card hidden from screen readers is a placeholder. Images are checked below: only visible ones must load.
    const loadingSelector =
      ':is(.van-skeleton, .van-loading, .card[aria-hidden=true], [aria-busy=true])'
    const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true })
    // The tab bar appears before its page. A page that fails to open shows an alert.
    const readyPageSelector =
      '.page:not(.covered) > :is(:not(.waiting, .tab-bar), .waiting:has([role=alert]))'
    if (!document.querySelector(readyPageSelector)) return 'the page itself'
    if (window.serverCalls.open) return 'a response'
    const loadingElement = [
      ...document.querySelectorAll(`${loadingSelector}:not(.picture *)`),
    ].find(isVisible)
    if (loadingElement)
      return `${loadingElement.className} ${loadingElement.textContent.slice(0, 20)}`
    const isOnScreen = ({ top, bottom, left, right }: DOMRect) =>
      top < innerHeight && bottom > 0 && left < innerWidth && right > 0
    const loadingImage = [...document.images].find(
      (image) =>
        // A photo has no `src` until its turn comes, and none on a covered page.
        !(image.src ? image.complete : image.closest('.covered')) &&
        isVisible(image) &&
        isOnScreen(image.getBoundingClientRect()),
    )
    return loadingImage && `the picture ${loadingImage.src}`
  }
}

/** Waits until the page is idle. On timeout, returns what the page is still waiting for. */
export async function waitUntilIdle(page: Page, timeoutMs: number) {
  const end = Date.now() + timeoutMs
  let remainingWork: string | undefined = 'a reload'
  // The development server reloads a page when its source files change.
  while (remainingWork === 'a reload' && Date.now() < end)
    remainingWork = await page.evaluate(waitUntilQuiet, end - Date.now()).catch(() => 'a reload')
  return remainingWork
}
