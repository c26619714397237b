import type { Page } from '@playwright/test'
import { createTypeRewriter } from './createTypeRewriter'

/**
 * The replies that a page gets while it is tested:
 * - `full`: the mock server's data.
 * - `empty`: lists without rows.
 * - `sparse`: records with little more than ids, codes and names, like old records.
 * - `foreign`: the same data in other types (see `createTypeRewriter`).
 * - `wordy`: names three times as long.
 * - `nothing`: success without data.
 * - `failed`: HTTP error 500.
 * - `silent`: no reply, until the request times out.
 */
export type ReplyMode =
  'full' | 'empty' | 'sparse' | 'foreign' | 'wordy' | 'nothing' | 'failed' | 'silent'

/** Text of the server's replies. Each is stored twice: by method, URL and body, and by URL without the query. */
type RecordedReplies = Record<string, string>

/**
 * Replaces `fetch` inside the page. This is faster than intercepting requests in the test, and keeps the browser's
 * cache. `replies` in the page's URL selects the `ReplyMode`, also for its iframes. The replies of the last `full`
 * visit are kept in `sessionStorage`, because passing them to the test and back would take long.
 */
function replaceFetch() {
  if (!location.protocol.startsWith('http')) return
  const originalFetch = window.fetch.bind(window)
  const requestedMode = window === window.top && new URLSearchParams(location.search).get('replies')
  if (requestedMode) sessionStorage.setItem('replies', requestedMode)
  if (requestedMode === 'full') sessionStorage.removeItem('recordedReplies')
  const replies = (sessionStorage.getItem('replies') ?? 'full') as ReplyMode
  const recordedReplies = JSON.parse(
    sessionStorage.getItem('recordedReplies') ?? '{}',
  ) as RecordedReplies
  window.serverCalls = { requestCount: 0, open: 0, replies: {} }
  if (replies === 'silent') shortenTimeouts()

  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value)
  const mapMembers = (
    record: Record<string, unknown>,
    change: (name: string, member: unknown) => unknown,
  ) =>
    Object.fromEntries(
      Object.entries(record).map(([name, member]) => [name, change(name, member)]),
    ) as Record<string, unknown>

  const emptyLists = (value: unknown): unknown => {
    if (Array.isArray(value)) return []
    if (!isRecord(value)) return value
    return mapMembers(value, (name, member) =>
      typeof member === 'number' && /^(total|records|pages)$/.test(name) ? 0 : emptyLists(member),
    )
  }

  const keptFields = /^(code|msg|total|records|pages|success)$|id$|code$|name$/i
  const removeDetails = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(removeDetails)
    // Dictionaries stay complete.
    if (!isRecord(value) || 'dictCode' in value) return value
    return mapMembers(value, (name, member) =>
      keptFields.test(name) || (typeof member === 'object' && member !== null)
        ? removeDetails(member)
        : null,
    )
  }

  const namePattern = /(name|title|label|mc|xm|bt)$/i
  const lengthenNames = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(lengthenNames)
    if (!isRecord(value)) return value
    return mapMembers(value, (name, member) =>
      typeof member === 'string' && namePattern.test(name)
        ? member.repeat(3)
        : lengthenNames(member),
    )
  }

  const getRequestKeys = (input: RequestInfo | URL, init: RequestInit = {}) => {
    const { href } = new URL(input instanceof Request ? input.url : input, location.href)
    const body = typeof init.body === 'string' ? init.body : ''
    return { call: `${init.method ?? 'GET'} ${href} ${body}`, path: href.replace(/\?.*/, '') }
  }

  /** Sends the request without the app's timeout, so that a slow machine doesn't cause errors. Records JSON replies. */
  const fetchWithoutTimeout: typeof fetch = async (input, init) => {
    const reply = await originalFetch(input, { ...init, signal: null })
    if (!reply.headers.get('content-type')?.includes('json')) return reply
    const text = await reply.text()
    const { call, path } = getRequestKeys(input, init)
    window.serverCalls.replies[call] = window.serverCalls.replies[path] = text
    return new Response(text, reply)
  }

  type Change = (body: unknown, path: string) => unknown
  const changeReplies =
    (change: Change): typeof fetch =>
    async (input, init) => {
      const { call, path } = getRequestKeys(input, init)
      const text = recordedReplies[call] ?? recordedReplies[path]
      if (text !== undefined) return Response.json(change(JSON.parse(text), path))
      const reply = await fetchWithoutTimeout(input, init)
      if (!reply.headers.get('content-type')?.includes('json')) return reply
      return Response.json(change(await reply.json(), path))
    }
  // Leaves replies to hosted pages in an iframe unchanged, because these pages belong to the platform.
  const changeRepliesInApp = (change: Change) =>
    window === window.top ? changeReplies(change) : fetchWithoutTimeout

  const fetchByMode: Record<ReplyMode, typeof fetch> = {
    full: fetchWithoutTimeout,
    empty: changeReplies(emptyLists),
    sparse: changeRepliesInApp(removeDetails),
    foreign: changeRepliesInApp(window.foreignTypes().rewriteReply),
    wordy: changeRepliesInApp(lengthenNames),
    nothing: async () =>
      Response.json({ code: 200, msg: '操作成功', data: null, rows: null, total: 0 }),
    failed: async () =>
      new Response('<html><h1>500 Internal Server Error</h1></html>', {
        status: 500,
        headers: { 'Content-Type': 'text/html' },
      }),
    silent: (_, init) =>
      new Promise((_, reject) => {
        const { signal } = init ?? {}
        signal?.addEventListener('abort', () => reject(signal.reason as Error))
      }),
  }

  window.fetch = async (input, init) => {
    window.serverCalls.requestCount++
    window.serverCalls.open++
    try {
      return await fetchByMode[replies](input, init)
    } finally {
      window.serverCalls.open--
    }
  }

  /** Divides timeouts of a second or more by 40. Only for `silent`, where no reply can arrive too late. */
  function shortenTimeouts() {
    const originalSetTimeout = window.setTimeout.bind(window)
    const setShortTimeout = (callback: TimerHandler, delayMs = 0, ...args: unknown[]) =>
      originalSetTimeout(callback, delayMs < 1000 ? delayMs : delayMs / 40, ...args)
    window.setTimeout = setShortTimeout as typeof setTimeout
    AbortSignal.timeout = (timeoutMs) => {
      const controller = new AbortController()
      setShortTimeout(
        () => controller.abort(new DOMException('No response', 'TimeoutError')),
        timeoutMs,
      )
      return controller.signal
    }
  }
}

declare global {
  interface Window {
    /** Number of requests since the page opened, number of pending requests, and the recorded replies. */
    serverCalls: { requestCount: number; open: number; replies: RecordedReplies }
    foreignTypes: typeof createTypeRewriter
  }
}

/** Makes the pages in this tab use the replies that their URL selects (`?replies=` with a `ReplyMode`). */
export async function selectRepliesByUrl(page: Page) {
  // tsx wraps named functions in a helper, `__name`, that the page doesn't have.
  await page.addInitScript('globalThis.__name = (named) => named')
  await page.addInitScript(`globalThis.foreignTypes = ${createTypeRewriter.toString()}`)
  await page.addInitScript(replaceFetch)
}

/** Stores the open page's replies, which the next visits modify. Otherwise, each visit would repeat the requests. */
export const saveReplies = (page: Page) =>
  page.evaluate(() =>
    sessionStorage.setItem('recordedReplies', JSON.stringify(window.serverCalls.replies)),
  )
