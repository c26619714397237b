import type { Browser, Page } from '@playwright/test'
import { builtPages } from '../e2e/pageTable.ts'
import { openVisitor } from '../e2e/visitor.ts'
import { waitUntilIdle } from '../e2e/waitUntilIdle.ts'

/** Opens a page over the current one by tapping a link. */
export async function openPageOnTop(page: Page, address: string) {
  const pageCount = await page.locator('.page').count()
  await page.evaluate((href) => {
    const link = document.createElement('a')
    link.href = href
    document.body.append(link)
    link.click()
    link.remove()
  }, address)
  await page.waitForFunction(
    (count) => document.querySelectorAll('.page').length > count,
    pageCount,
  )
}

/** Goes back to a list of 300 rows. Counts the requests and the waits: requests up to 25 ms apart are one wait. */
export async function measureBackToList(page: Page) {
  const rows = page.locator('.van-cell')
  await rows.first().waitFor()
  while ((await rows.count()) < 300) {
    await rows.last().scrollIntoViewIfNeeded()
    await page.waitForTimeout(20)
  }
  await openPageOnTop(page, '#/pages/cart/cart')
  await page.evaluate(() => performance.clearMarks())
  await page.goBack()
  await page.waitForTimeout(2500)
  const times = await page.evaluate(() =>
    performance.getEntriesByName('asked').map(({ startTime }) => startTime),
  )
  const waits = times.filter((time, n) => !n || time - times[n - 1]! > 25).length
  return { calls: times.length, waits }
}

/** Returns the longest task, in ms, while a page with all its files cached opens over itself. */
export async function measureLongestTask(
  browser: Browser,
  address: string,
  route: string,
  slowdown: number,
) {
  const builtPage = (await builtPages()).find((page) => page.route === route)
  if (!builtPage) throw new Error(`There is no page ${route}`)
  const visitor = await openVisitor(browser, address)
  let longestMs = NaN
  const problems = await visitor.visit(builtPage, 'full', async (page, opened) => {
    await waitUntilIdle(page, 15_000)
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
    await page.evaluate(() => {
      window.longTasks = []
      new PerformanceObserver((list) =>
        window.longTasks.push(...list.getEntries().map(({ duration }) => duration)),
      ).observe({ type: 'longtask' })
    })
    await openPageOnTop(page, opened)
    await waitUntilIdle(page, 15_000)
    longestMs = await page.evaluate(() => Math.max(0, ...window.longTasks))
    return []
  })
  await visitor.close()
  if (problems.length) throw new Error(problems.join('\n'))
  return longestMs
}

declare global {
  interface Window {
    longTasks: number[]
  }
}
