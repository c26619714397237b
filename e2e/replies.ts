import type { BrowserContext } from '@playwright/test'

/**
 * What the server answers while a page is looked at. `full`: as it is. `empty`: every list without rows.
 * `sparse`: records that know little besides their names, as old ones do.
 * `nothing`: success without data. `failed`: an error. `silent`: no answer ever.
 */
export type Replies = 'full' | 'empty' | 'sparse' | 'nothing' | 'failed' | 'silent'

/** Stands in for `fetch` inside the page: there it costs no time, and the browser keeps its cache. */
function answerWith(replies: Replies) {
  const ask = window.fetch.bind(window)
  window.serverCalls = { asked: 0, open: 0 }

  const emptied = (value: unknown): unknown => {
    if (Array.isArray(value)) return []
    if (typeof value !== 'object' || value === null) return value
    const members = Object.entries(value).map(([name, member]) => {
      const counts = typeof member === 'number' && /^(total|records|pages)$/.test(name)
      return [name, counts ? 0 : emptied(member)]
    })
    return Object.fromEntries(members) as object
  }

  const known = /^(code|msg|total|records|pages|success)$|id$|code$|name$/i
  const thinned = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(thinned)
    if (typeof value !== 'object' || value === null) return value
    // Vocabularies are complete.
    if ('dictCode' in value) return value
    const members = Object.entries(value).map(([name, member]) => {
      const isKept = known.test(name) || (typeof member === 'object' && member !== null)
      return [name, isKept ? thinned(member) : null]
    })
    return Object.fromEntries(members) as object
  }

  const changed =
    (change: (body: unknown) => unknown): typeof fetch =>
    async (input, init) => {
      const reply = await ask(input, init)
      if (!reply.headers.get('content-type')?.includes('json')) return reply
      return Response.json(change(await reply.json()))
    }

  const answers: Record<Replies, typeof fetch> = {
    full: ask,
    empty: changed(emptied),
    // The platform's own pages, shown in a frame, know their records.
    sparse: window === window.top ? changed(thinned) : ask,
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
}

/** Time-outs and messages that last for seconds take a fortieth of their time. */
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

declare global {
  interface Window {
    /** Calls to the server since the page opened, and those without an answer yet. */
    serverCalls: { asked: number; open: number }
  }
}

export async function setReplies(context: BrowserContext, replies: Replies, hurried = false) {
  // A script runner may wrap named functions in a helper that the page does not have.
  await context.addInitScript('globalThis.__name = (named) => named')
  await context.addInitScript(answerWith, replies)
  if (hurried) await context.addInitScript(hurry)
}
