import { expect, test, vi } from 'vitest'
import { responseTimeoutMs, send } from './transport'

/** Mocks `fetch`. As in a browser, an abort ends the wait for headers or body. */
const mockSlowResponse = (headersDelayMs: number, bodyDelayMs: number) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, options) => {
    const waitFor = (delay: number) =>
      new Promise<void>((resolve, reject) => {
        setTimeout(resolve, delay)
        options?.signal?.addEventListener('abort', () => reject(new Error('given up')))
      })
    await waitFor(headersDelayMs)
    const text = () => waitFor(bodyDelayMs).then(() => '{}')
    return Object.assign(new Response(), { text })
  })

test.each([
  ['gives up if the server does not respond', responseTimeoutMs + 1, 0, 'given up'],
  [
    'waits again for the body over a slow network',
    responseTimeoutMs - 1,
    responseTimeoutMs - 1,
    'read',
  ],
  ['gives up if the body does not arrive completely', 0, 10 * responseTimeoutMs, 'given up'],
])('send %s', async (_, headersDelayMs, bodyDelayMs, outcome) => {
  vi.useFakeTimers()
  mockSlowResponse(headersDelayMs, bodyDelayMs)
  const result = send('/list').then(
    () => 'read',
    () => 'given up',
  )
  await vi.runAllTimersAsync()
  expect(await result).toBe(outcome)
  vi.useRealTimers()
})
