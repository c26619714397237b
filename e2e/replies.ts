import type { Page } from '@playwright/test'
import { foreignTypes } from './foreignTypes'

/**
 * What the server answers while a page is looked at. `full`: as it is. `empty`: every list without rows.
 * `sparse`: records that know little besides their names, as old ones do.
 * `foreign`: all there is, in other types.
 * `wordy`: names three times as long.
 * `nothing`: success without data. `failed`: an error. `silent`: no answer ever.
 */
export type Replies =
  'full' | 'empty' | 'sparse' | 'foreign' | 'wordy' | 'nothing' | 'failed' | 'silent'

/** What the server said, by the call that asked for it. */
type Heard = Record<string, string>

/**
 * Stands in for `fetch` inside the page: there it costs no time, and the browser keeps its cache. The page's
 * address names the replies; its frames follow it. What was heard on the last `full` visit lies in the
 * tab's storage, for it would take long to go back and forth.
 */
function answerAsAddressed() {
  if (!location.protocol.startsWith('http')) return
  const ask = window.fetch.bind(window)
  const asked = window === window.top && new URLSearchParams(location.search).get('replies')
  if (asked) sessionStorage.setItem('replies', asked)
  if (asked === 'full') sessionStorage.removeItem('heard')
  const replies = (sessionStorage.getItem('replies') ?? 'full') as Replies
  const heard = JSON.parse(sessionStorage.getItem('heard') ?? '{}') as Heard
  window.serverCalls = { asked: 0, open: 0, heard: {} }
  if (replies === 'silent') hurry()

  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value)
  const mapMembers = (
    record: Record<string, unknown>,
    change: (name: string, member: unknown) => unknown,
  ) =>
    Object.fromEntries(
      Object.entries(record).map(([name, member]) => [name, change(name, member)]),
    ) as Record<string, unknown>

  const emptied = (value: unknown): unknown => {
    if (Array.isArray(value)) return []
    if (!isRecord(value)) return value
    return mapMembers(value, (name, member) =>
      typeof member === 'number' && /^(total|records|pages)$/.test(name) ? 0 : emptied(member),
    )
  }

  const known = /^(code|msg|total|records|pages|success)$|id$|code$|name$/i
  const thinned = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(thinned)
    // Vocabularies are complete.
    if (!isRecord(value) || 'dictCode' in value) return value
    return mapMembers(value, (name, member) =>
      known.test(name) || (typeof member === 'object' && member !== null) ? thinned(member) : null,
    )
  }

  const isName = /(name|title|label|mc|xm|bt)$/i
  const lengthened = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(lengthened)
    if (!isRecord(value)) return value
    return mapMembers(value, (name, member) =>
      typeof member === 'string' && isName.test(name) ? member.repeat(3) : lengthened(member),
    )
  }

  const callOf = (input: RequestInfo | URL, init: RequestInit = {}) => {
    const { href } = new URL(input instanceof Request ? input.url : input, location.href)
    const body = typeof init.body === 'string' ? init.body : ''
    return { call: `${init.method ?? 'GET'} ${href} ${body}`, path: href.replace(/\?.*/, '') }
  }

  /** What is real comes whatever the app's patience: a slow machine is no lost answer. */
  const askPatiently: typeof fetch = async (input, init) => {
    const reply = await ask(input, { ...init, signal: null })
    if (!reply.headers.get('content-type')?.includes('json')) return reply
    const text = await reply.text()
    const { call, path } = callOf(input, init)
    window.serverCalls.heard[call] = window.serverCalls.heard[path] = text
    return new Response(text, reply)
  }

  type Change = (body: unknown, path: string) => unknown
  const changed =
    (change: Change): typeof fetch =>
    async (input, init) => {
      const { call, path } = callOf(input, init)
      const text = heard[call] ?? heard[path]
      if (text !== undefined) return Response.json(change(JSON.parse(text), path))
      const reply = await askPatiently(input, init)
      if (!reply.headers.get('content-type')?.includes('json')) return reply
      return Response.json(change(await reply.json(), path))
    }
  // The platform's own pages, shown in a frame, know their records and write them as they like.
  const changedInApp = (change: Change) => (window === window.top ? changed(change) : askPatiently)

  const answers: Record<Replies, typeof fetch> = {
    full: askPatiently,
    empty: changed(emptied),
    sparse: changedInApp(thinned),
    foreign: changedInApp(window.foreignTypes().reply),
    wordy: changedInApp(lengthened),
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
    window.serverCalls.asked++
    window.serverCalls.open++
    try {
      return await answers[replies](input, init)
    } finally {
      window.serverCalls.open--
    }
  }

  /** The app's patience takes a fortieth of its time. Only where nothing is answered is none lost by it. */
  function hurry() {
    const later = window.setTimeout.bind(window)
    const hurried = (run: TimerHandler, time = 0, ...given: unknown[]) =>
      later(run, time < 1000 ? time : time / 40, ...given)
    window.setTimeout = hurried as typeof setTimeout
    AbortSignal.timeout = (time) => {
      const abort = new AbortController()
      hurried(() => abort.abort(new DOMException('No answer', 'TimeoutError')), time)
      return abort.signal
    }
  }
}

declare global {
  interface Window {
    /** Calls to the server since the page opened, those without an answer yet, and what was answered. */
    serverCalls: { asked: number; open: number; heard: Heard }
    foreignTypes: typeof foreignTypes
  }
}

/** From now on each address that the tab opens may name the replies that it gets. */
export async function letAddressesReply(page: Page) {
  // A script runner may wrap named functions in a helper that the page does not have.
  await page.addInitScript('globalThis.__name = (named) => named')
  await page.addInitScript(`globalThis.foreignTypes = ${foreignTypes.toString()}`)
  await page.addInitScript(answerAsAddressed)
}

/** What the page that is open heard is what the next visits change; without one, they ask anew. */
export const keepHeard = (page: Page) =>
  page.evaluate(() => sessionStorage.setItem('heard', JSON.stringify(window.serverCalls.heard)))
