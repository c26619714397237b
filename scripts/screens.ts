import { mkdir, readFile } from 'node:fs/promises'
import { availableParallelism } from 'node:os'
import { parseArgs } from 'node:util'
import { type Browser, chromium, type Page } from '@playwright/test'
import axe, { type AxeResults } from 'axe-core'
import { createServer } from 'vite'
import { type BuiltPage, builtPages, groupBy } from '../e2e/pageTable'
import type { Replies } from '../e2e/replies'
import { settle } from '../e2e/settle'
import { openVisitor } from '../e2e/visitor'
import { browserPath, largeType, quietBrowser, smallPhone } from './browser'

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
const ways: Replies[] = [options.names ? 'wordy' : 'full', 'empty', 'failed']
const pagesOnSheet = 6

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
const pictureOf = (page: BuiltPage, way: string) => `${folder}/${nameOf(page)}.${way}.png`

/** Violations of WCAG 2.1, levels A and AA, by screenshot. */
const barriers = new Map<string, string[]>()

async function findBarriers(page: Page) {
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

/** Takes screenshots of the remaining pages, one after another. Parallel calls share the list `left`. */
async function photograph(browser: Browser, address: string, left: BuiltPage[]) {
  const visitor = await openVisitor(browser, address, options.small ? smallPhone : undefined)
  if (options.small) await visitor.page.addInitScript(largeType)
  for (let built = left.shift(); built; built = left.shift()) {
    for (const way of ways) {
      const picture = pictureOf(built, way)
      const faults = await visitor.visit(built, way, async (page) => {
        const waits = await settle(page, 15_000)
        if (way === ways[0]) await built.row?.step?.(page)
        await page.screenshot({ path: picture })
        barriers.set(picture, await findBarriers(page))
        return waits ? [`still waits for ${waits}`] : []
      })
      for (const fault of faults) console.log(fault)
    }
    const found = groupBy(
      ways.flatMap((way) =>
        (barriers.get(pictureOf(built, way)) ?? []).map((barrier) => ({ way, barrier })),
      ),
      ({ barrier }) => barrier,
    )
    for (const [barrier, seen] of found)
      console.log(`${built.route}, ${seen.map(({ way }) => way).join(' ')}: ${barrier}`)
  }
  await visitor.close()
}

/** Combines the screenshots of several pages in one image, small enough to be read when it is viewed whole. */
async function drawSheet(browser: Browser, pages: BuiltPage[], path: string) {
  const cells = await Promise.all(
    pages.map(async (page) => {
      const pictures = await Promise.all(
        ways.map(async (way) => {
          const picture = pictureOf(page, way)
          const data = await readFile(picture, 'base64')
          const found = (barriers.get(picture) ?? []).map((barrier) => barrier.split(':')[0])
          return `<div><img src="data:image/png;base64,${data}">${found.join(', ')}</div>`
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

const wanted = (await builtPages()).filter(
  ({ route, package: name }) =>
    (!wantedPackage || name === wantedPackage) &&
    route.toLowerCase().includes(wantedPage.toLowerCase()),
)
if (!wanted.length) throw new Error('No built page has this name')

await mkdir(folder, { recursive: true })
const address = await findApp()
const browser = await chromium.launch({ executablePath: browserPath(), args: quietBrowser })

const left = [...wanted]
const visitors = Math.min(left.length, Math.ceil(availableParallelism() / 2))
await Promise.all(Array.from({ length: visitors }, () => photograph(browser, address, left)))
for (const [name, pages] of groupBy(wanted, (page) => page.package))
  for (let start = 0; start < pages.length; start += pagesOnSheet) {
    const label = [name, wantedPage, start / pagesOnSheet + 1].filter(Boolean).join('-')
    await drawSheet(browser, pages.slice(start, start + pagesOnSheet), `${folder}/${label}.png`)
  }
await browser.close()
process.exit(0)
