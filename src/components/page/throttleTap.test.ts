import { expect, test, vi } from 'vitest'
import { throttleTap } from './throttleTap'

test('ignores a second tap until the pause is over or the page has changed', () => {
  vi.useFakeTimers()
  const act = vi.fn()
  const tap = throttleTap(act)
  tap()
  tap()
  expect(act).toHaveBeenCalledTimes(1)
  history.pushState({}, '')
  tap()
  vi.advanceTimersByTime(1000)
  tap()
  expect(act).toHaveBeenCalledTimes(3)
  vi.useRealTimers()
})
