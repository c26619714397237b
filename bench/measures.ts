import type { Page } from '@playwright/test'

/** Returns the time from the start of loading until the page contains the element, in ms. */
export const measureReadyTime = (selector: string) => (page: Page) =>
  page.evaluate(
    (readySelector) =>
      new Promise<number>((resolve) => {
        requestAnimationFrame(function look() {
          if (document.querySelector(readySelector)) resolve(performance.now())
          else requestAnimationFrame(look)
        })
      }),
    selector,
  )

/**
 * Returns the time from a tap on the target until the opened element is drawn, in ms. Opens the element once before the
 * measurement, so that its files are cached.
 */
export const measureOpenTime = (target: string, openedSelector: string) => async (page: Page) => {
  await page.click(target)
  await page.waitForSelector(openedSelector)
  await page.goBack()
  await page.waitForSelector(openedSelector, { state: 'detached' })
  await page.waitForTimeout(500)
  return page.evaluate(
    ([targetSelector = '', elementSelector = '']) =>
      new Promise<number>((resolve) => {
        const start = performance.now()
        document.querySelector<HTMLElement>(targetSelector)?.click()
        requestAnimationFrame(function look() {
          if (document.querySelector(elementSelector))
            setTimeout(() => resolve(performance.now() - start))
          else requestAnimationFrame(look)
        })
      }),
    [target, openedSelector],
  )
}

/** Returns the time to open an almost empty page over the current one, in ms. */
export async function measurePlainPageOpenTime(page: Page) {
  await page.waitForSelector('.frame')
  await page.evaluate(() => {
    const link = document.createElement('a')
    link.href = '#/pages/cart/cart'
    link.id = 'plain'
    link.textContent = 'open'
    link.style.cssText = 'position: fixed; top: 0; z-index: 9999'
    document.body.append(link)
  })
  return measureOpenTime('#plain', '.page:nth-child(2) .frame')(page)
}

/** Returns the 95th percentile of the frame times. */
const percentile95 = (times: number[]) =>
  times.sort((a, b) => a - b)[Math.floor(times.length * 0.95)] ?? NaN

/** Returns the frame time while a list scrolls, in ms (95th percentile). */
export const measureScrollTime = (scroller: string) => async (page: Page) => {
  await page.waitForSelector(scroller)
  await page.waitForTimeout(1500)
  const times = await page.evaluate(
    (selector) =>
      new Promise<number[]>((resolve) => {
        const list = document.querySelector(selector)
        const times: number[] = []
        let lastFrameTime = performance.now()
        requestAnimationFrame(function step(now) {
          times.push(now - lastFrameTime)
          lastFrameTime = now
          list?.scrollBy(0, 400)
          if (times.length < 120) requestAnimationFrame(step)
          else resolve(times)
        })
      }),
    scroller,
  )
  return percentile95(times)
}

/** Returns the frame time while the user drags the map to and fro, in ms (95th percentile). */
export async function measurePanTime(page: Page) {
  await page.waitForSelector('.leaflet-container')
  await page.waitForTimeout(2500)
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = []
        let lastFrameTime = performance.now()
        requestAnimationFrame(function step(now) {
          times.push(now - lastFrameTime)
          lastFrameTime = now
          if (times.length < 90) requestAnimationFrame(step)
          else resolve(times)
        })
      }),
  )
  await page.mouse.move(200, 400)
  await page.mouse.down()
  for (const x of [60, 330, 60, 330, 200]) await page.mouse.move(x, 400 + x / 4, { steps: 15 })
  await page.mouse.up()
  return percentile95(await frames)
}
