import { expect, test, vi } from 'vitest'
import { throttleItemTap, throttleTap } from './throttleTap'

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

test('opens a second item of a list immediately, but no item twice', () => {
  const open = vi.fn()
  const tap = throttleItemTap(open)
  for (const name of ['a.pdf', 'a.pdf', 'b.pdf', 'a.pdf']) tap(name)
  expect(open.mock.calls).toEqual([['a.pdf'], ['b.pdf']])
})
