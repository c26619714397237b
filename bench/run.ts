import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { type Browser, chromium, type Page } from '@playwright/test'
import { build } from 'vite'
import { browserPath, quietBrowserArgs } from '../scripts/browser.ts'
import { serveApp } from '../server/core/serveApp.ts'
import { createFullPlatform } from '../server/features/allFeatures.ts'
import {
  measureOpenTime,
  measurePanTime,
  measurePlainPageOpenTime,
  measureReadyTime,
  measureScrollTime,
} from './measures.ts'
import { measurePageFiles } from './pageFiles.ts'
import { measureBackToList, measureLongestTask, openPageOnTop } from './visits.ts'

/** CPU throttling: simulates a phone that is four times slower than this machine. */
const slowdown = 4
const runCount = 3
const resolvePath = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const builds = {
  app: { mode: 'production', root: resolvePath('..') },
  // The app with its gallery pages (long lists, large maps), which the production build omits.
  gallery: { mode: 'bench', root: resolvePath('..') },
  // A page with only Vant components, for comparison.
  bare: { mode: 'kit', root: resolvePath('bare') },
}
const getOutputFolder = (buildName: keyof typeof builds) =>
  resolvePath(`../.cache/bench/${buildName}`)

/** Requested URLs, to find repeated ones. */
const requestedUrls: string[] = []

async function serve() {
  const server = await createFullPlatform()
  server.addHook('onRequest', async ({ url }) => void requestedUrls.push(url))
  for (const [name, { mode, root }] of Object.entries(builds)) {
    const outDir = getOutputFolder(name as keyof typeof builds)
    await build({
      root,
      mode,
      configFile: resolvePath('../vite.config.ts'),
      logLevel: 'error',
      build: { outDir, emptyOutDir: true, manifest: true },
    })
    await serveApp(server, outDir, `/${name}/`)
  }
  return server.listen({ port: 0, host: '127.0.0.1' })
}

async function newPage(browser: Browser) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
  })
  // tsx wraps named functions in a helper, `__name`, that the page doesn't have.
  await context.addInitScript('globalThis.__name = (named) => named')
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return page
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/** Runs a measurement several times, each time on a new page, and returns the median. */
async function measureMedian(
  browser: Browser,
  url: string,
  measure: (page: Page) => Promise<number>,
) {
  const results: number[] = []
  for (let run = 0; run < runCount; run++) {
    const page = await newPage(browser)
    await page.goto(url)
    results.push(await measure(page))
    await page.context().close()
  }
  return median(results)
}

/** Runs a measurement once. For numbers that are the same each time, such as a number of requests. */
async function measureOnce<Result>(
  browser: Browser,
  url: string,
  measure: (page: Page) => Promise<Result>,
) {
  const page = await newPage(browser)
  await page.goto(url)
  const result = await measure(page)
  await page.context().close()
  return result
}

/** Returns the compressed size of the scripts and styles that load before the first page appears, in kB. */
async function measureStartSize(browser: Browser, url: string, readySelector: string) {
  const page = await newPage(browser)
  await page.goto(url, { waitUntil: 'commit' })
  const readyTime = await measureReadyTime(readySelector)(page)
  // Ignores files requested after the first page has appeared.
  const urls = await page.evaluate(
    (endTime) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < endTime)
        .map(({ name }) => name),
    readyTime,
  )
  const files = await Promise.all(urls.map(async (file) => (await page.request.get(file)).body()))
  await page.context().close()
  return files.reduce((sum, file) => sum + gzipSync(file).length / 1000, 0)
}

/** Counts the app's own files that the browser requests again after a reload. */
async function countRefetchedFiles(page: Page) {
  await page.waitForSelector(frameSelector)
  await page.waitForTimeout(1500)
  requestedUrls.length = 0
  await page.reload()
  await page.waitForSelector(frameSelector)
  return requestedUrls.filter((url) => url.startsWith('/app/')).length
}

/** Opens two region pickers twice each. Returns the highest number of requests for the same list of regions. */
async function countRegionRequests(page: Page) {
  await page.waitForSelector(frameSelector)
  requestedUrls.length = 0
  for (let visit = 0; visit < 2; visit++) {
    await openPageOnTop(page, '#/gallery/regions')
    for (const name of ['全国', '从省开始']) {
      await page.getByRole('button', { name, exact: true }).last().click()
      await page.waitForTimeout(800)
      await page.goBack()
      await page.waitForTimeout(300)
    }
    await page.goBack()
    await page.waitForTimeout(500)
  }
  const requestCounts = new Map<string, number>()
  for (const url of requestedUrls.filter((url) => url.includes('getNextByCode')))
    requestCounts.set(url, (requestCounts.get(url) ?? 0) + 1)
  return Math.max(0, ...requestCounts.values())
}

const startedAt = Date.now()
const baseUrl = await serve()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowserArgs })
const frameSelector = '.frame'
const bareReadySelector = '[data-open]'
const galleryUrl = `${baseUrl}/gallery/#/gallery`

const printResult = (name: string, text: string) => console.log(`${name.padEnd(44)} ${text}`)
const compare = (name: string, unit: string, appValue: number, bareValue: number) =>
  printResult(
    name,
    `${appValue.toFixed(1)} ${unit}, bare ${bareValue.toFixed(1)} ${unit}: x ${(appValue / bareValue).toFixed(2)}`,
  )

compare(
  'script and style before the home tab',
  'kB',
  await measureStartSize(browser, `${baseUrl}/app/`, frameSelector),
  await measureStartSize(browser, `${baseUrl}/bare/`, bareReadySelector),
)
const pageStats = await measurePageFiles(getOutputFolder('app'))
printResult(
  'files for a page beyond start-up',
  `median ${pageStats.files}, most ${pageStats.mostFiles}`,
)
printResult('their size', `median ${pageStats.size.toFixed(1)} kB`)
printResult(
  'own files that a returning user asks for again',
  `${await measureOnce(browser, `${baseUrl}/app/`, countRefetchedFiles)}`,
)
compare(
  'start-up time',
  'ms',
  await measureMedian(browser, `${baseUrl}/app/`, measureReadyTime(frameSelector)),
  await measureMedian(browser, `${baseUrl}/bare/`, measureReadyTime(bareReadySelector)),
)
compare(
  'opening a page',
  'ms',
  await measureMedian(browser, galleryUrl, measurePlainPageOpenTime),
  await measureMedian(
    browser,
    `${baseUrl}/bare/`,
    measureOpenTime(bareReadySelector, '[data-opened]'),
  ),
)
compare(
  'opening a page over 1,000 rows',
  'ms',
  await measureMedian(browser, `${galleryUrl}/thousandRows`, measurePlainPageOpenTime),
  await measureMedian(
    browser,
    `${baseUrl}/bare/#1000`,
    measureOpenTime(bareReadySelector, '[data-opened]'),
  ),
)
compare(
  'a frame of scrolling 1,000 rows',
  'ms',
  await measureMedian(browser, `${galleryUrl}/thousandRows`, measureScrollTime('.body')),
  await measureMedian(browser, `${baseUrl}/bare/#1000`, measureScrollTime('[data-scroller]')),
)
// Baseline: the same map without plots.
const baselinePanTime = await measureMedian(
  browser,
  `${galleryUrl}/maps?mode=ground`,
  measurePanTime,
)
for (const count of [2000, 10_000])
  compare(
    `a frame of panning ${count.toLocaleString('en')} plots`,
    'ms',
    await measureMedian(browser, `${galleryUrl}/maps?mode=plots&count=${count}`, measurePanTime),
    baselinePanTime,
  )
const returnStats = await measureOnce(
  browser,
  `${galleryUrl}/thousandRows?inPages=yes`,
  measureBackToList,
)
printResult(
  'coming back to a list of 300 rows',
  `${returnStats.requests} calls in ${returnStats.waits} waits`,
)
printResult(
  'the same list of regions in one visit',
  `asked for ${await measureOnce(browser, galleryUrl, countRegionRequests)} x`,
)
const censusRoute = 'pages/thirdCensus/landFormInfo'
const longestTaskMs = await measureLongestTask(browser, `${baseUrl}/app`, censusRoute, slowdown)
printResult('longest task of opening the soil census form', `${longestTaskMs.toFixed(0)} ms`)

await browser.close()
printResult('the benchmark itself', `${((Date.now() - startedAt) / 1000).toFixed(0)} s`)
process.exit(0)
