import { type Browser, chromium } from '@playwright/test'
import { mkdir, readFile } from 'node:fs/promises'
import { createServer } from 'vite'
import { type BuiltPage, builtPages, groupBy } from '../e2e/pageTable'
import { settle } from '../e2e/settle'
import { visitPages } from '../e2e/visitPages'
import { browserPath, quietBrowser } from './browser'

/**
 * `npm run screens [package] [page]` photographs pages as they are, with empty replies and with failed
 * ones. It uses the app that runs on `PORT` or at `ADDRESS`; without one it starts its own.
 */
const [wantedPackage, wantedPage = ''] = process.argv.slice(2)
const folder = '.cache/screens'
const ways = ['full', 'empty', 'failed'] as const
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

async function photograph(browser: Browser, address: string, replies: (typeof ways)[number]) {
  // Taken at once, pages of one window come out torn.
  let camera = Promise.resolve()
  const faults = await visitPages(browser, wanted, { address, replies }, async (page, built) => {
    const waits = await settle(page, 15_000)
    if (replies === 'full') await built.row?.step?.(page)
    camera = camera.then(async () => {
      await page.bringToFront()
      await page.screenshot({ path: pictureOf(built, replies) })
    })
    await camera
    return waits ? [`still waits for ${waits}`] : []
  })
  for (const fault of faults) console.log(`${replies}: ${fault}`)
}

/** Several pages on one picture, small enough to be read when it is viewed whole. */
async function drawSheet(browser: Browser, pages: BuiltPage[], path: string) {
  const cells = await Promise.all(
    pages.map(async (page) => {
      const pictures = await Promise.all(
        ways.map(async (way) => {
          const data = await readFile(pictureOf(page, way), 'base64')
          return `<img src="data:image/png;base64,${data}">`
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

await Promise.all(ways.map((way) => photograph(browser, address, way)))
for (const [name, pages] of groupBy(wanted, (page) => page.package))
  for (let start = 0; start < pages.length; start += pagesOnSheet) {
    const label = [name, wantedPage, start / pagesOnSheet + 1].filter(Boolean).join('-')
    await drawSheet(browser, pages.slice(start, start + pagesOnSheet), `${folder}/${label}.png`)
  }
await browser.close()
process.exit(0)
