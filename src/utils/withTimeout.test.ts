import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { wait } from './wait'
import { withTimeout } from './withTimeout'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('an answer in time counts, a later one does not', async () => {
  const answer = (after: number) =>
    withTimeout(
      wait(after).then(() => '村口'),
      1000,
    )
  const both = Promise.all([answer(999), answer(1001)])
  await vi.advanceTimersByTimeAsync(1000)
  expect(await both).toEqual(['村口', undefined])
})

test('no timer outlives an answer or a failure', async () => {
  await withTimeout(Promise.resolve())
  await expect(withTimeout(Promise.reject(new Error('no signal')))).rejects.toThrow('no signal')
  expect(vi.getTimerCount()).toBe(0)
})
