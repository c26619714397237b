import { expect, test, vi } from 'vitest'
import { responseTimeoutMs, send } from './transport'

/** Mocks `fetch`. As in a browser, an abort ends the wait for headers or body. */
const mockSlowResponse = (headersAfter: number, bodyAfter: number) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, options) => {
    const waitFor = (delay: number) =>
      new Promise<void>((resolve, reject) => {
        setTimeout(resolve, delay)
        options?.signal?.addEventListener('abort', () => reject(new Error('given up')))
      })
    await waitFor(headersAfter)
    const text = () => waitFor(bodyAfter).then(() => '{}')
    return Object.assign(new Response(), { text })
  })

test.each([
  ['a silent server is given up', responseTimeoutMs + 1, 0, 'given up'],
  [
    'an answer over a slow network may take longer',
    responseTimeoutMs - 1,
    responseTimeoutMs + 1,
    'read',
  ],
  ['an answer that stops half way ends too', 0, 10 * responseTimeoutMs, 'given up'],
])('%s', async (_, headersAfter, bodyAfter, outcome) => {
  vi.useFakeTimers()
  mockSlowResponse(headersAfter, bodyAfter)
  const result = send('/list').then(
    () => 'read',
    () => 'given up',
  )
  await vi.runAllTimersAsync()
  expect(await result).toBe(outcome)
  vi.useRealTimers()
})
