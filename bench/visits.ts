import type { Browser, Page } from '@playwright/test'
import { builtPages } from '../e2e/pageTable.ts'
import { openVisitor } from '../e2e/visitor.ts'
import { waitUntilIdle } from '../e2e/waitUntilIdle.ts'

/** Opens a page over the current one by tapping a link. */
export async function openPageOnTop(page: Page, url: string) {
  const pageCount = await page.locator('.page').count()
  await page.evaluate((href) => {
    const link = document.createElement('a')
    link.href = href
    document.body.append(link)
    link.click()
    link.remove()
  }, url)
  await page.waitForFunction(
    (count) => document.querySelectorAll('.page').length > count,
    pageCount,
  )
}

/**
 * Goes back to a list of 300 rows. Returns the number of requests and of sequential round trips: requests within 25 ms
 * of each other count as one round trip.
 */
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
  const roundTrips = times.filter((time, index) => !index || time - times[index - 1]! > 25).length
  return { requests: times.length, waits: roundTrips }
}

/** Returns the longest task, in ms, while a page opens a second time on top of itself, with all its files cached. */
export async function measureLongestTask(
  browser: Browser,
  baseUrl: string,
  route: string,
  slowdown: number,
) {
  const builtPage = (await builtPages()).find((page) => page.route === route)
  if (!builtPage) throw new Error(`There is no page ${route}`)
  const visitor = await openVisitor(browser, baseUrl)
  let longestMs = NaN
  const problems = await visitor.visit(builtPage, 'full', async (page, pageUrl) => {
    await waitUntilIdle(page, 15_000)
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
    await page.evaluate(() => {
      window.longTasks = []
      new PerformanceObserver((list) =>
        window.longTasks.push(...list.getEntries().map(({ duration }) => duration)),
      ).observe({ type: 'longtask' })
    })
    await openPageOnTop(page, pageUrl)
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
