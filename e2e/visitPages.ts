import { type Browser, type Page, request } from '@playwright/test'
import { phone } from '../scripts/browser'
import { toQuery } from '../src/app/link'
import { loginOf, storedLogin } from './login'
import { accounts, type BuiltPage, type FirstRow, groupBy, type PageRow } from './pageTable'
import { type Replies, setReplies } from './replies'

interface Visit {
  address: string
  replies: Replies
  /** Time-outs and messages pass quickly. */
  hurried?: boolean
}

const atOnce = 4

/**
 * Opens each page as its row tells and has it looked at, several at a time. Gives what was found
 * wrong by `look` or by the browser.
 */
export async function visitPages(
  browser: Browser,
  pages: BuiltPage[],
  visit: Visit,
  look: (page: Page, built: BuiltPage) => Promise<string[]>,
) {
  const faults: string[] = []
  for (const [account, group] of groupBy(pages, ({ row }) => row?.as)) {
    const { context, first, close } = await browserOf(browser, account, visit)
    const visitors = Array.from({ length: atOnce }, async () => {
      for (let built = group.shift(); built; built = group.shift()) {
        const { route, row } = built
        const page = await context.newPage()
        const errors = scriptErrors(page)
        try {
          const query = typeof row?.query === 'function' ? await row.query(first) : row?.query
          await page.goto(`${visit.address}/#/${route}?${queryText(query)}`)
          errors.push(...(await look(page, built)))
        } catch (error) {
          errors.push(String(error))
        }
        faults.push(...errors.map((error) => `${route}: ${error}`))
        await page.close()
      }
    })
    await Promise.all(visitors)
    await close()
  }
  return faults
}

const queryText = (query: Parameters<typeof toQuery>[0]) =>
  Object.entries(toQuery(query))
    .map((pair) => pair.map(encodeURIComponent).join('='))
    .join('&')

/** A browser window of an account's own, whose server answers in one way. */
async function browserOf(
  browser: Browser,
  account: PageRow['as'] = 'enterprise',
  { address, replies, hurried }: Visit,
) {
  const server = await request.newContext({ baseURL: address })
  const login = account === 'nobody' ? undefined : await loginOf(server, accounts[account])
  const { origin } = new URL(address)
  const origins = login ? [{ origin, localStorage: storedLogin(login) }] : []
  const context = await browser.newContext({ ...phone, storageState: { cookies: [], origins } })
  await setReplies(context, replies, hurried)

  const first: FirstRow = async <Row>(path: string) => {
    const headers = login && { Authorization: `Bearer ${login.token}` }
    const body = (await (await server.get(path, { headers })).json()) as unknown
    const row = rowsIn(body)?.[0]
    if (!row) throw new Error(`${path} gives no row: ${JSON.stringify(body).slice(0, 200)}`)
    return row as Row
  }
  const close = async () => {
    await context.close()
    await server.dispose()
  }
  return { context, first, close }
}

/** A list stands bare in a reply, or in one of its members. */
function rowsIn(body: unknown): unknown[] | undefined {
  if (Array.isArray(body)) return body as unknown[]
  if (typeof body !== 'object' || body === null) return undefined
  const { data, rows, records, list } = body as Record<string, unknown>
  for (const member of [rows, records, list, data]) {
    const found = rowsIn(member)
    if (found) return found
  }
  return undefined
}

/** What the scripts of a page failed with. The app tells some of it to the console alone. */
function scriptErrors(page: Page) {
  const errors: string[] = []
  const add = (text: string) => {
    // That a request failed is what was asked for; a script that does not mind it is none.
    if (/\b(Type|Reference|Range|Syntax)Error\b/.test(text) && !text.includes('Failed to fetch'))
      errors.push(text.split('\n').slice(0, 3).join(' '))
  }
  page.on('pageerror', (error) => add(`${error.name}: ${error.message}\n${error.stack ?? ''}`))
  page.on('console', (message) => {
    if (message.type() === 'error') add(message.text())
  })
  return errors
}
