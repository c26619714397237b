import {
  type Browser,
  type BrowserContextOptions,
  type ConsoleMessage,
  type Disposable,
  type Page,
  request,
} from '@playwright/test'
import { phone } from '../scripts/browser'
import { toQuery } from '../src/app/pageLink'
import { foreignTypes } from './foreignTypes'
import { type Login, loginOf, storedLogin } from './login'
import { accounts, type BuiltPage, type FirstRow, type PageRow } from './pageTable'
import { keepHeard, letAddressesReply, type Replies } from './replies'

const { handed } = foreignTypes()

export type Visitor = Awaited<ReturnType<typeof openVisitor>>

/**
 * Opens pages one after another in one tab, each in a newly started app. The replies of the `full` visit to a page are
 * kept for the other visits to it.
 */
export async function openVisitor(
  browser: Browser,
  address: string,
  options?: BrowserContextOptions,
) {
  const context = await browser.newContext({ ...phone, ...options })
  const page = await context.newPage()
  const server = await request.newContext({ baseURL: address })
  const logins = new Map<string, ReturnType<typeof loginOf>>()
  let visits = 0
  let stored: { user?: Login; script: Disposable } | undefined
  await letAddressesReply(page)

  function login(account: PageRow['as'] = 'enterprise') {
    if (account === 'nobody') return undefined
    const known = logins.get(account) ?? loginOf(server, accounts[account])
    logins.set(account, known)
    return known
  }

  async function startAs(user: Login | undefined) {
    if (stored && stored.user === user) return
    await stored?.script.dispose()
    stored = { user, script: await page.addInitScript(startWith, user ? storedLogin(user) : []) }
  }

  /** Opens a page. Returns the problems found by `look` or reported by the browser. */
  async function visit(
    { route, row }: BuiltPage,
    replies: Replies,
    look: (page: Page, opened: string) => Promise<string[]>,
  ) {
    const user = await login(row?.as)
    const first: FirstRow = async <Row>(path: string) => {
      const headers = user && { Authorization: `Bearer ${user.token}` }
      const body = (await (await server.get(path, { headers })).json()) as unknown
      const found = rowsIn(body)?.[0]
      if (!found) throw new Error(`${path} gives no row: ${JSON.stringify(body).slice(0, 200)}`)
      // A record passed by the previous page has the types of the same server.
      return (replies === 'foreign' ? handed(found) : found) as Row
    }
    await startAs(user)
    const { errors, stop } = scriptErrors(page)
    try {
      const query = typeof row?.query === 'function' ? await row.query(first) : row?.query
      // A new URL each time: if only the hash changed, the running app would just change its page.
      const opened = `${address}/?visit=${++visits}&replies=${replies}#/${route}?${queryText(query)}`
      await page.goto(opened, { waitUntil: 'commit' })
      errors.push(...(await look(page, opened)))
      if (replies === 'full') await keepHeard(page)
    } catch (error) {
      errors.push(String(error))
    }
    stop()
    return errors.map((error) => `${route}, ${replies}: ${error}`)
  }

  const close = async () => {
    await context.close()
    await server.dispose()
  }
  return { page, visit, close }
}

/** Clears the browser's storage and stores only the login, before the app starts. */
function startWith(entries: { name: string; value: string }[]) {
  if (window !== window.top || !location.protocol.startsWith('http')) return
  localStorage.clear()
  for (const { name, value } of entries) localStorage.setItem(name, value)
}

const queryText = (query: Parameters<typeof toQuery>[0]) =>
  Object.entries(toQuery(query))
    .map((pair) => pair.map(encodeURIComponent).join('='))
    .join('&')

/** Returns the list in a reply: the reply itself, or one of its members. */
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

/** Collects the script errors of a page until `stop` is called. The app logs some of them only to the console. */
function scriptErrors(page: Page) {
  const errors: string[] = []
  const add = (text: string) => {
    // Ignores failed requests, because the test causes them.
    if (/\b(Type|Reference|Range|Syntax)Error\b/.test(text) && !text.includes('Failed to fetch'))
      errors.push(text.split('\n').slice(0, 3).join(' '))
  }
  const onError = (error: Error) => add(`${error.name}: ${error.message}\n${error.stack ?? ''}`)
  const onMessage = (message: ConsoleMessage) => {
    if (message.type() === 'error') add(message.text())
  }
  page.on('pageerror', onError).on('console', onMessage)
  const stop = () => void page.off('pageerror', onError).off('console', onMessage)
  return { errors, stop }
}
