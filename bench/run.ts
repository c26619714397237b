import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { type Browser, chromium, type Page } from '@playwright/test'
import { build } from 'vite'
import { browserPath, quietBrowser } from '../scripts/browser.ts'
import { serveApp } from '../server/core/serveApp.ts'
import { wholePlatform } from '../server/features/allFeatures.ts'
import { openPlainPage, openTime, panTime, readyTime, scrollTime } from './measures.ts'
import { pageFiles } from './pageFiles.ts'
import { backToList, longestTask, openOver } from './visits.ts'

/** CPU slowdown: simulates a phone four times slower than this machine. */
const slowdown = 4
const runs = 3
const place = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const sides = {
  app: { mode: 'production', root: place('..') },
  // Long lists and large maps are pages of the gallery, which the production build leaves out.
  gallery: { mode: 'bench', root: place('..') },
  // Plain Vant, for comparison.
  bare: { mode: 'kit', root: place('bare') },
}
const folderOf = (side: keyof typeof sides) => place(`../.cache/bench/${side}`)

/** URLs of all requests, to find repeated ones. */
const asked: string[] = []

async function serve() {
  const server = await wholePlatform()
  server.addHook('onRequest', async ({ url }) => void asked.push(url))
  for (const [name, { mode, root }] of Object.entries(sides)) {
    const outDir = folderOf(name as keyof typeof sides)
    await build({
      root,
      mode,
      configFile: place('../vite.config.ts'),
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
  // tsx wraps named functions in a helper that the page does not have.
  await context.addInitScript('globalThis.__name = (named) => named')
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return page
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/** Runs a measurement on fresh pages and returns the median. */
async function middle(browser: Browser, address: string, measure: (page: Page) => Promise<number>) {
  const results: number[] = []
  for (let run = 0; run < runs; run++) {
    const page = await newPage(browser)
    await page.goto(address)
    results.push(await measure(page))
    await page.context().close()
  }
  return median(results)
}

/** Runs a measurement once, for counts that don't depend on time. */
async function once<Result>(
  browser: Browser,
  address: string,
  count: (page: Page) => Promise<Result>,
) {
  const page = await newPage(browser)
  await page.goto(address)
  const result = await count(page)
  await page.context().close()
  return result
}

/** Returns the compressed size of the scripts and styles loaded before the first screen appears, in kB. */
async function startSize(browser: Browser, address: string, ready: string) {
  const page = await newPage(browser)
  const sizes: Promise<number>[] = []
  page.on('response', (response) => {
    if (/\.(js|css)$/.test(response.url()))
      sizes.push(response.body().then((body) => gzipSync(body).length / 1000))
  })
  await page.goto(address)
  await page.waitForSelector(ready)
  const loaded = await Promise.all([...sizes])
  await page.context().close()
  return loaded.reduce((sum, size) => sum + size, 0)
}

/** Counts the app's own files that the browser of a returning user requests again. */
async function filesOfReturning(page: Page) {
  await page.waitForSelector(frame)
  await page.waitForTimeout(1500)
  asked.length = 0
  await page.reload()
  await page.waitForSelector(frame)
  return asked.filter((url) => url.startsWith('/app/')).length
}

/** Opens all region pickers in turn, twice. Returns how often the same list of regions was requested at most. */
async function regionQuestions(page: Page) {
  await page.waitForSelector(frame)
  asked.length = 0
  for (let visit = 0; visit < 2; visit++) {
    await openOver(page, '#/gallery/regions')
    for (const name of ['全国', '从省开始']) {
      await page.getByRole('button', { name, exact: true }).last().click()
      await page.waitForTimeout(800)
      await page.goBack()
      await page.waitForTimeout(300)
    }
    await page.goBack()
    await page.waitForTimeout(500)
  }
  const times = new Map<string, number>()
  for (const url of asked.filter((url) => url.includes('getNextByCode')))
    times.set(url, (times.get(url) ?? 0) + 1)
  return Math.max(0, ...times.values())
}

const started = Date.now()
const host = await serve()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowser })
const frame = '.frame'
const bareReady = '[data-open]'
const gallery = `${host}/gallery/#/gallery`

const show = (name: string, text: string) => console.log(`${name.padEnd(44)} ${text}`)
const compare = (name: string, unit: string, app: number, bare: number) =>
  show(
    name,
    `${app.toFixed(1)} ${unit}, bare ${bare.toFixed(1)} ${unit}: x ${(app / bare).toFixed(2)}`,
  )

compare(
  'script and style before the home tab',
  'kB',
  await startSize(browser, `${host}/app/`, frame),
  await startSize(browser, `${host}/bare/`, bareReady),
)
const page = await pageFiles(folderOf('app'))
show('files for a page beyond start-up', `median ${page.files}, most ${page.mostFiles}`)
show('their size', `median ${page.size.toFixed(1)} kB`)
show(
  'own files that a returning user asks for again',
  `${await once(browser, `${host}/app/`, filesOfReturning)}`,
)
compare(
  'start-up time',
  'ms',
  await middle(browser, `${host}/app/`, readyTime(frame)),
  await middle(browser, `${host}/bare/`, readyTime(bareReady)),
)
compare(
  'opening a page',
  'ms',
  await middle(browser, gallery, openPlainPage),
  await middle(browser, `${host}/bare/`, openTime(bareReady, '[data-opened]')),
)
compare(
  'opening a page over 1,000 rows',
  'ms',
  await middle(browser, `${gallery}/thousandRows`, openPlainPage),
  await middle(browser, `${host}/bare/#1000`, openTime(bareReady, '[data-opened]')),
)
compare(
  'a frame of scrolling 1,000 rows',
  'ms',
  await middle(browser, `${gallery}/thousandRows`, scrollTime('.body')),
  await middle(browser, `${host}/bare/#1000`, scrollTime('[data-scroller]')),
)
// Baseline: the same map without plots.
const groundTime = await middle(browser, `${gallery}/maps?mode=ground`, panTime)
for (const count of [2000, 10_000])
  compare(
    `a frame of panning ${count.toLocaleString('en')} plots`,
    'ms',
    await middle(browser, `${gallery}/maps?mode=plots&count=${count}`, panTime),
    groundTime,
  )
const back = await once(browser, `${gallery}/thousandRows?inPages=yes`, backToList)
show('coming back to a list of 300 rows', `${back.calls} calls in ${back.waits} waits`)
show(
  'the same list of regions in one visit',
  `asked for ${await once(browser, gallery, regionQuestions)} x`,
)
const census = 'pages/thirdCensus/landFormInfo'
const task = await longestTask(browser, `${host}/app`, census, slowdown)
show('longest task of opening the soil census form', `${task.toFixed(0)} ms`)

await browser.close()
show('the benchmark itself', `${((Date.now() - started) / 1000).toFixed(0)} s`)
process.exit(0)
