import {
  type Browser,
  type BrowserContextOptions,
  type ConsoleMessage,
  type Disposable,
  type Page,
  request,
} from '@playwright/test'
import { phoneOptions } from '../scripts/browser'
import { toQuery } from '../src/app/pageLink'
import { createTypeRewriter } from './createTypeRewriter'
import { type Login, loginEntries, requestLogin } from './login'
import { accounts, type BuiltPage, type FetchFirstRow, type PageRow } from './pageTable'
import { type ReplyMode, saveReplies, selectRepliesByUrl } from './replies'

const { rewriteRecord } = createTypeRewriter()

export type Visitor = Awaited<ReturnType<typeof openVisitor>>

/**
 * Returns a visitor that opens pages one after another in one tab, and restarts the app for each. Reply modes that
 * modify replies reuse those of the page's `full` visit.
 */
export async function openVisitor(
  browser: Browser,
  serverUrl: string,
  options?: BrowserContextOptions,
) {
  const context = await browser.newContext({ ...phoneOptions, ...options })
  const page = await context.newPage()
  const server = await request.newContext({ baseURL: serverUrl })
  const logins = new Map<string, ReturnType<typeof requestLogin>>()
  let visitCount = 0
  let activeLogin: { user?: Login; script: Disposable } | undefined
  await selectRepliesByUrl(page)

  function getLogin(account: PageRow['loginAs'] = 'enterprise') {
    if (account === 'nobody') return undefined
    const loginPromise = logins.get(account) ?? requestLogin(server, accounts[account])
    logins.set(account, loginPromise)
    return loginPromise
  }

  async function setStartLogin(user: Login | undefined) {
    if (activeLogin && activeLogin.user === user) return
    await activeLogin?.script.dispose()
    activeLogin = {
      user,
      script: await page.addInitScript(resetStorage, user ? loginEntries(user) : []),
    }
  }

  /** Opens a page. Returns the problems that `inspect` finds and the script errors that the browser reports. */
  async function visit(
    { route, row }: BuiltPage,
    replies: ReplyMode,
    inspect: (page: Page, pageUrl: string) => Promise<string[]>,
  ) {
    const user = await getLogin(row?.loginAs)
    const fetchFirstRow: FetchFirstRow = async <Row>(path: string) => {
      const headers = user && { Authorization: `Bearer ${user.token}` }
      const body = (await (await server.get(path, { headers })).json()) as unknown
      const firstRecord = findRows(body)?.[0]
      if (!firstRecord)
        throw new Error(`${path} returns no row: ${JSON.stringify(body).slice(0, 200)}`)
      // In the app, the previous page passes this record, which it has loaded with the same types.
      return (replies === 'foreign' ? rewriteRecord(firstRecord) : firstRecord) as Row
    }
    await setStartLogin(user)
    const { errors, stop } = collectScriptErrors(page)
    try {
      const query = typeof row?.query === 'function' ? await row.query(fetchFirstRow) : row?.query
      // The parameter `visit` makes each URL different: if only the hash changed, the app wouldn't restart.
      const pageUrl = `${serverUrl}/?visit=${++visitCount}&replies=${replies}#/${route}?${toQueryString(query)}`
      await page.goto(pageUrl, { waitUntil: 'commit' })
      errors.push(...(await inspect(page, pageUrl)))
      if (replies === 'full') await saveReplies(page)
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

/** Clears `localStorage` and stores only the login, before the app starts. */
function resetStorage(entries: { name: string; value: string }[]) {
  if (window !== window.top || !location.protocol.startsWith('http')) return
  localStorage.clear()
  for (const { name, value } of entries) localStorage.setItem(name, value)
}

const toQueryString = (query: Parameters<typeof toQuery>[0]) =>
  Object.entries(toQuery(query))
    .map((pair) => pair.map(encodeURIComponent).join('='))
    .join('&')

/** Returns the list in a reply: the reply itself, or the first list among its members. */
function findRows(body: unknown): unknown[] | undefined {
  if (Array.isArray(body)) return body as unknown[]
  if (typeof body !== 'object' || body === null) return undefined
  const { data, rows, records, list } = body as Record<string, unknown>
  for (const member of [rows, records, list, data]) {
    const nestedRows = findRows(member)
    if (nestedRows) return nestedRows
  }
  return undefined
}

/** Collects the script errors of a page until `stop` is called. The app logs some of them only to the console. */
function collectScriptErrors(page: Page) {
  const errors: string[] = []
  const addError = (text: string) => {
    // Ignores failed requests, because the test causes them.
    if (/\b(Type|Reference|Range|Syntax)Error\b/.test(text) && !text.includes('Failed to fetch'))
      errors.push(text.split('\n').slice(0, 3).join(' '))
  }
  const onError = (error: Error) =>
    addError(`${error.name}: ${error.message}\n${error.stack ?? ''}`)
  const onMessage = (message: ConsoleMessage) => {
    if (message.type() === 'error') addError(message.text())
  }
  page.on('pageerror', onError).on('console', onMessage)
  const stop = () => void page.off('pageerror', onError).off('console', onMessage)
  return { errors, stop }
}
