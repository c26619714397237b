import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { wait } from './wait'
import { withTimeout } from './withTimeout'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('returns a result that arrives in time, and undefined for a late one', async () => {
  const loadAfter = (ms: number) =>
    withTimeout(
      wait(ms).then(() => '村口'),
      1000,
    )
  const results = Promise.all([loadAfter(999), loadAfter(1001)])
  await vi.advanceTimersByTimeAsync(1000)
  expect(await results).toEqual(['村口', undefined])
})

test('clears its timer after a result or an error', async () => {
  await withTimeout(Promise.resolve())
  await expect(withTimeout(Promise.reject(new Error('no signal')))).rejects.toThrow('no signal')
  expect(vi.getTimerCount()).toBe(0)
})
