import { expect, test, vi } from 'vitest'
import { throttleItemTap, throttleTap } from './throttleTap'

test('ignores a second tap within a second, unless the page has changed', () => {
  vi.useFakeTimers()
  const action = vi.fn()
  const tap = throttleTap(action)
  tap()
  tap()
  expect(action).toHaveBeenCalledTimes(1)
  history.pushState({}, '')
  tap()
  vi.advanceTimersByTime(1000)
  tap()
  expect(action).toHaveBeenCalledTimes(3)
  vi.useRealTimers()
})

test('a tap on another item counts immediately, a quick second tap on the same item is ignored', () => {
  const open = vi.fn()
  const tap = throttleItemTap(open)
  for (const name of ['a.pdf', 'a.pdf', 'b.pdf', 'a.pdf']) tap(name)
  expect(open.mock.calls).toEqual([['a.pdf'], ['b.pdf']])
})
