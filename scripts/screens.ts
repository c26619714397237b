/*
 * Visits the wanted pages once per reply mode, takes a screenshot each time, checks the page with
 * axe and prints what it finds. Several visitors work in parallel on one queue of pages. They
 * leave PNG files in `folder` and the violations in a shared map, both found through the path from
 * `getScreenshotPath`. The sheets are drawn from these two sources, so drawing can start only when
 * every visitor has finished.
 */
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
 * lists their accessibility problems. It uses the app that runs on `PORT` or at `ADDRESS`; if neither is set, it starts
 * its own.
 */
const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    /** Small phone with a large font size. */
    small: { type: 'boolean' },
    /** Replies in which names are three times as long. */
    names: { type: 'boolean' },
  },
})
/**
 * An empty `wantedPage` matches every route, because every string includes ''.
 */
const [wantedPackage, wantedPage = ''] = positionals
/**
 * Each option used gets its own folder, so `--small` writes to `.cache/screens-small` and leaves
 * the normal screenshots alone.
 */
const folder = ['.cache/screens', ...Object.keys(options)].join('-')
/**
 * The first mode is special: `takeScreenshots` calls a page's `prepare` only in it. The sheet's
 * three grid columns rely on there being three modes.
 */
const replyModes: ReplyMode[] = [options.names ? 'wordy' : 'full', 'empty', 'failed']
const pagesPerSheet = 6

async function findApp() {
  const { PORT, ADDRESS } = process.env
  if (ADDRESS ?? PORT) return ADDRESS ?? `http://localhost:${PORT}`
  // `strictPort: false` lets Vite move on to another port if 5400 is taken.
  const server = await createServer({
    cacheDir: 'node_modules/.vite/screens',
    server: { port: 5400, strictPort: false },
    logLevel: 'error',
  })
  await server.listen()
  // Vite stores the port it really got in its config while it starts to listen, so this must be
  // read after `listen`.
  return `http://localhost:${server.config.server.port}`
}

/**
 * Turns `pages/machine/list` into `machine.list`. A remaining slash would point to a subfolder,
 * which nobody creates.
 */
const getPageName = ({ route }: BuiltPage) => route.replace('pages/', '').replaceAll('/', '.')
const getScreenshotPath = (page: BuiltPage, replyMode: string) =>
  `${folder}/${getPageName(page)}.${replyMode}.png`

/** Violations of WCAG 2.1, levels A and AA, by screenshot. */
const violationsByScreenshot = new Map<string, string[]>()

async function findViolations(page: Page) {
  // The callback below runs in the browser and can't see this module's imports, so axe must first
  // be defined there as a global.
  await page.evaluate(axe.source)
  const { violations } = await page.evaluate(async () => {
    const { axe } = window as unknown as {
      axe: { run: (...args: unknown[]) => Promise<AxeResults> }
    }
    const levels = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa']
    return axe.run(document, { runOnly: levels, resultTypes: ['violations'], iframes: false })
  })
  return violations.map(({ id, nodes }) => {
    const [firstNode] = nodes
    // Names only the first element: a rule broken by three elements gives "color-contrast: .title
    // and 2 more". The sheets rely on the rule's id standing before the first colon.
    return `${id}: ${firstNode?.target.join(' ')}${nodes.length > 1 ? ` and ${nodes.length - 1} more` : ''}`
  })
}

/** Takes screenshots of pages until `remainingPages` is empty. Parallel calls share this list. */
async function takeScreenshots(browser: Browser, appUrl: string, remainingPages: BuiltPage[]) {
  const visitor = await openVisitor(browser, appUrl, options.small ? smallPhoneOptions : undefined)
  if (options.small) await visitor.page.addInitScript(enlargeText)
  // `shift` removes the page at once, with no `await` in between, so two parallel visitors can't
  // get the same page.
  for (let builtPage = remainingPages.shift(); builtPage; builtPage = remainingPages.shift()) {
    for (const replyMode of replyModes) {
      const screenshot = getScreenshotPath(builtPage, replyMode)
      const pageProblems = await visitor.visit(builtPage, replyMode, async (page) => {
        // A page that is still busy gets its screenshot and check all the same; the pending work
        // is only reported.
        const pendingWork = await waitUntilIdle(page, 15_000)
        if (replyMode === replyModes[0]) await builtPage.row?.prepare?.(page)
        await page.screenshot({ path: screenshot })
        violationsByScreenshot.set(screenshot, await findViolations(page))
        return pendingWork ? [`still waits for ${pendingWork}`] : []
      })
      for (const problem of pageProblems) console.log(problem)
    }
    // Modes with the same violation text share one output line, such as "pages/index, full empty:
    // …".
    const violationGroups = groupBy(
      replyModes.flatMap((replyMode) =>
        (violationsByScreenshot.get(getScreenshotPath(builtPage, replyMode)) ?? []).map(
          (violation) => ({
            replyMode,
            violation,
          }),
        ),
      ),
      ({ violation }) => violation,
    )
    for (const [violation, occurrences] of violationGroups)
      console.log(
        `${builtPage.route}, ${occurrences.map(({ replyMode }) => replyMode).join(' ')}: ${violation}`,
      )
  }
  await visitor.close()
}

/** Combines the screenshots of several pages in one image. With `pagesPerSheet` pages, it is readable as a whole. */
async function drawSheet(browser: Browser, pages: BuiltPage[], path: string) {
  // `Promise.all` keeps the order of `pages` and `replyModes`, whichever file is read first.
  const cells = await Promise.all(
    pages.map(async (page) => {
      const pictures = await Promise.all(
        replyModes.map(async (replyMode) => {
          const screenshot = getScreenshotPath(page, replyMode)
          // Embedding the image as a data URL spares the sheet from loading local files.
          const data = await readFile(screenshot, 'base64')
          const violationIds = (violationsByScreenshot.get(screenshot) ?? []).map(
            (violation) => violation.split(':')[0],
          )
          return `<div><img src="data:image/png;base64,${data}">${violationIds.join(', ')}</div>`
        }),
      )
      return `<figure><figcaption>${getPageName(page)}</figcaption>${pictures.join('')}</figure>`
    }),
  )
  // The height is only a minimum, as `fullPage` extends the image. The width leaves about 250 px
  // for each picture: two pages side by side, three pictures each.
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
const appUrl = await findApp()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowserArgs })

/**
 * The visitors empty this copy; `wantedPages` must stay complete for the sheets.
 */
const pageQueue = [...wantedPages]
/**
 * Uses half of the processor's threads, rounded up, but no more visitors than pages: with 8
 * threads, 10 pages get 4 visitors and 3 pages get 3.
 */
const visitorCount = Math.min(pageQueue.length, Math.ceil(availableParallelism() / 2))
await Promise.all(
  Array.from({ length: visitorCount }, () => takeScreenshots(browser, appUrl, pageQueue)),
)
for (const [name, pages] of groupBy(wantedPages, (page) => page.package))
  for (let start = 0; start < pages.length; start += pagesPerSheet) {
    // Numbering restarts for each package. The seventh page starts at 6, which gives sheet 6 / 6 +
    // 1 = 2. An empty `wantedPage` is dropped from the name.
    const label = [name, wantedPage, start / pagesPerSheet + 1].filter(Boolean).join('-')
    await drawSheet(browser, pages.slice(start, start + pagesPerSheet), `${folder}/${label}.png`)
  }
await browser.close()
// A Vite server started by `findApp` is still listening and would keep the process alive.
process.exit(0)
