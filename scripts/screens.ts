import { mkdir, readFile } from 'node:fs/promises'
import { availableParallelism } from 'node:os'
import { parseArgs } from 'node:util'
import { type Browser, chromium, type Page } from '@playwright/test'
import axe, { type AxeResults } from 'axe-core'
import { createServer } from 'vite'
import { type BuiltPage, builtPages, groupBy } from '../e2e/pageTable'
import type { ReplyMode } from '../e2e/replies'
import { openVisitor } from '../e2e/visitor'
import { waitUntilIdle } from '../e2e/waitUntilIdle'
import { browserPath, enlargeText, quietBrowserArgs, smallPhoneOptions } from './browser'

/**
 * `npm run screens [package] [page] [-- options]` takes screenshots of pages with normal, empty and failed replies, and
 * lists their accessibility problems. It uses the app that runs on `PORT` or at `ADDRESS`; without one it starts its
 * own.
 */
const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    /** Small phone with a large font size. */
    small: { type: 'boolean' },
    /** Names three times as long. */
    names: { type: 'boolean' },
  },
})
const [wantedPackage, wantedPage = ''] = positionals
const folder = ['.cache/screens', ...Object.keys(options)].join('-')
const replyModes: ReplyMode[] = [options.names ? 'wordy' : 'full', 'empty', 'failed']
const pagesPerSheet = 6

async function findApp() {
  const { PORT, ADDRESS } = process.env
  if (ADDRESS ?? PORT) return ADDRESS ?? `http://localhost:${PORT}`
  const server = await createServer({
    cacheDir: 'node_modules/.vite/screens',
    server: { port: 5400, strictPort: false },
    logLevel: 'error',
  })
  await server.listen()
  return `http://localhost:${server.config.server.port}`
}

const nameOf = ({ route }: BuiltPage) => route.replace('pages/', '').replaceAll('/', '.')
const screenshotPath = (page: BuiltPage, way: string) => `${folder}/${nameOf(page)}.${way}.png`

/** Violations of WCAG 2.1, levels A and AA, by screenshot. */
const violationsByScreenshot = new Map<string, string[]>()

async function findViolations(page: Page) {
  await page.evaluate(axe.source)
  const { violations } = await page.evaluate(async () => {
    const { axe } = window as unknown as {
      axe: { run: (...given: unknown[]) => Promise<AxeResults> }
    }
    const levels = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa']
    return axe.run(document, { runOnly: levels, resultTypes: ['violations'], iframes: false })
  })
  return violations.map(({ id, nodes }) => {
    const [first] = nodes
    return `${id}: ${first?.target.join(' ')}${nodes.length > 1 ? ` and ${nodes.length - 1} more` : ''}`
  })
}

/** Takes screenshots of the remaining pages, one after another. Parallel calls share the list `remainingPages`. */
async function takeScreenshots(browser: Browser, address: string, remainingPages: BuiltPage[]) {
  const visitor = await openVisitor(browser, address, options.small ? smallPhoneOptions : undefined)
  if (options.small) await visitor.page.addInitScript(enlargeText)
  for (let built = remainingPages.shift(); built; built = remainingPages.shift()) {
    for (const way of replyModes) {
      const picture = screenshotPath(built, way)
      const pageProblems = await visitor.visit(built, way, async (page) => {
        const pendingWork = await waitUntilIdle(page, 15_000)
        if (way === replyModes[0]) await built.row?.prepare?.(page)
        await page.screenshot({ path: picture })
        violationsByScreenshot.set(picture, await findViolations(page))
        return pendingWork ? [`still waits for ${pendingWork}`] : []
      })
      for (const fault of pageProblems) console.log(fault)
    }
    const violationGroups = groupBy(
      replyModes.flatMap((way) =>
        (violationsByScreenshot.get(screenshotPath(built, way)) ?? []).map((barrier) => ({
          way,
          barrier,
        })),
      ),
      ({ barrier }) => barrier,
    )
    for (const [barrier, seen] of violationGroups)
      console.log(`${built.route}, ${seen.map(({ way }) => way).join(' ')}: ${barrier}`)
  }
  await visitor.close()
}

/** Combines the screenshots of several pages in one image, small enough to be read when it is viewed whole. */
async function drawSheet(browser: Browser, pages: BuiltPage[], path: string) {
  const cells = await Promise.all(
    pages.map(async (page) => {
      const pictures = await Promise.all(
        replyModes.map(async (way) => {
          const picture = screenshotPath(page, way)
          const data = await readFile(picture, 'base64')
          const violationIds = (violationsByScreenshot.get(picture) ?? []).map(
            (barrier) => barrier.split(':')[0],
          )
          return `<div><img src="data:image/png;base64,${data}">${violationIds.join(', ')}</div>`
        }),
      )
      return `<figure><figcaption>${nameOf(page)}</figcaption>${pictures.join('')}</figure>`
    }),
  )
  const sheet = await browser.newPage({ viewport: { width: 1560, height: 100 } })
  await sheet.setContent(`<style>
    body { display: grid; grid-template-columns: 1fr 1fr; gap: 12px; margin: 8px; background: #667 }
    figure { display: grid; grid-template-columns: repeat(3, 1fr); gap: 4px; margin: 0 }
    figcaption { grid-column: 1 / -1; font: bold 16px sans-serif; color: #fff }
    div { font: 12px sans-serif; color: #fda }
    img { width: 100% }
  </style>${cells.join('')}`)
  await sheet.screenshot({ path, fullPage: true })
  await sheet.close()
  console.log(path)
}

const wantedPages = (await builtPages()).filter(
  ({ route, package: name }) =>
    (!wantedPackage || name === wantedPackage) &&
    route.toLowerCase().includes(wantedPage.toLowerCase()),
)
if (!wantedPages.length) throw new Error('No built page has this name')

await mkdir(folder, { recursive: true })
const address = await findApp()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowserArgs })

const pageQueue = [...wantedPages]
const visitorCount = Math.min(pageQueue.length, Math.ceil(availableParallelism() / 2))
await Promise.all(
  Array.from({ length: visitorCount }, () => takeScreenshots(browser, address, pageQueue)),
)
for (const [name, pages] of groupBy(wantedPages, (page) => page.package))
  for (let start = 0; start < pages.length; start += pagesPerSheet) {
    const label = [name, wantedPage, start / pagesPerSheet + 1].filter(Boolean).join('-')
    await drawSheet(browser, pages.slice(start, start + pagesPerSheet), `${folder}/${label}.png`)
  }
await browser.close()
process.exit(0)
