import { expect, test, vi } from 'vitest'
import { rememberChanges, trackWrite, waitForWrites } from './savedChanges'

test('a form waits only 20 seconds for a save, whose record may be stored by then', async () => {
  vi.useFakeTimers()
  void trackWrite(new Promise(() => {}))
  const hasChanged = rememberChanges()
  const waiting = waitForWrites()
  await vi.advanceTimersByTimeAsync(20_000)
  await waiting
  expect(hasChanged()).toBe(true)
  vi.useRealTimers()
})
