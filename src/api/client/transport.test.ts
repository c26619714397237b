import { expect, test, vi } from 'vitest'
import { patience, send } from './transport'

/** Mocks `fetch`. As in a browser, an abort ends the wait for headers or body. */
const answering = (headersAfter: number, bodyAfter: number) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, options) => {
    const after = (delay: number) =>
      new Promise<void>((resolve, reject) => {
        setTimeout(resolve, delay)
        options?.signal?.addEventListener('abort', () => reject(new Error('given up')))
      })
    await after(headersAfter)
    const text = () => after(bodyAfter).then(() => '{}')
    return Object.assign(new Response(), { text })
  })

test.each([
  ['a silent server is given up', patience + 1, 0, 'given up'],
  ['an answer over a slow network may take longer', patience - 1, patience + 1, 'read'],
  ['an answer that stops half way ends too', 0, 10 * patience, 'given up'],
])('%s', async (_, headersAfter, bodyAfter, outcome) => {
  vi.useFakeTimers()
  answering(headersAfter, bodyAfter)
  const sent = send('/list').then(
    () => 'read',
    () => 'given up',
  )
  await vi.runAllTimersAsync()
  expect(await sent).toBe(outcome)
  vi.useRealTimers()
})
