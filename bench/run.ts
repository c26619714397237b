import staticFiles from '@fastify/static'
import { type Browser, chromium, type Page } from '@playwright/test'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { build } from 'vite'
import { browserPath, quietBrowser } from '../scripts/browser.ts'
import { createPlatform } from '../server/core/platform.ts'
import { openPlainPage, openTime, panTime, readyTime, scrollTime } from './measures.ts'

/** Times are those of a phone four times slower than this machine. */
const slowdown = 4
const runs = 5
const place = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const sides = {
  app: { mode: 'production', root: place('..') },
  // The long list is a page of the gallery, which the production build leaves out.
  gallery: { mode: 'bench', root: place('..') },
  bare: { mode: 'production', root: place('bare') },
}

async function serve() {
  const server = await createPlatform()
  for (const [name, { mode, root }] of Object.entries(sides)) {
    const outDir = place(`../.cache/bench/${name}`)
    await build({
      root,
      mode,
      configFile: place('../vite.config.ts'),
      logLevel: 'error',
      build: { outDir, emptyOutDir: true },
    })
    await server.register(staticFiles, {
      root: outDir,
      prefix: `/${name}/`,
      decorateReply: name === 'app',
    })
  }
  return server.listen({ port: 0, host: '127.0.0.1' })
}

async function newPage(browser: Browser) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
  })
  // The runner wraps named functions in a helper that the page does not have.
  await context.addInitScript('globalThis.__name = (named) => named')
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return page
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN

/** Runs a measure on fresh pages and gives the middle result. */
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

/** Compressed script and style that arrive before the first screen stands. */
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

const host = await serve()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowser })
const frame = '.frame'
const bareReady = '[data-open]'

const rows: [string, string, number, number][] = [
  [
    'start-up size',
    'kB',
    await startSize(browser, `${host}/app/`, frame),
    await startSize(browser, `${host}/bare/`, bareReady),
  ],
  [
    'start-up time',
    'ms',
    await middle(browser, `${host}/app/`, readyTime(frame)),
    await middle(browser, `${host}/bare/`, readyTime(bareReady)),
  ],
  [
    'opening a page',
    'ms',
    await middle(browser, `${host}/gallery/#/gallery`, openPlainPage),
    await middle(browser, `${host}/bare/`, openTime(bareReady, '[data-opened]')),
  ],
  [
    'opening a page over 1,000 rows',
    'ms',
    await middle(browser, `${host}/gallery/#/gallery/thousandRows`, openPlainPage),
    await middle(browser, `${host}/bare/#1000`, openTime(bareReady, '[data-opened]')),
  ],
  [
    'a frame of scrolling 1,000 rows',
    'ms',
    await middle(browser, `${host}/gallery/#/gallery/thousandRows`, scrollTime('.body')),
    await middle(browser, `${host}/bare/#1000`, scrollTime('[data-scroller]')),
  ],
  // Beside the same map without plots.
  [
    'a frame of panning 2,000 plots',
    'ms',
    await middle(browser, `${host}/gallery/#/gallery/maps?mode=plots`, panTime),
    await middle(browser, `${host}/gallery/#/gallery/maps?mode=ground`, panTime),
  ],
]
await browser.close()

for (const [name, unit, app, bare] of rows) {
  const ratio = (app / bare).toFixed(2)
  console.log(
    `${name.padEnd(34)} ${app.toFixed(1)} ${unit}, bare ${bare.toFixed(1)} ${unit}: x ${ratio}`,
  )
}
process.exit(0)
