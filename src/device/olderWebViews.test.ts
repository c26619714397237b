/*
 * Tests both ways of dealing with old web views: a script that leads to an explanation page if the
 * web view is too old, and a module that adds missing functions.
 */
import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import { expect, test, vi } from 'vitest'

test.each([
  [structuredClone, []],
  [undefined, [['tooOld.html']]],
])('explains a web view that is too old for the app', (cloneFunction, openedPages) => {
  const replace = vi.fn()
  // The script sees only these two globals, so the result depends on whether `structuredClone`
  // exists.
  runInNewContext(readFileSync('public/checkWebView.js', 'utf8'), {
    window: { structuredClone: cloneFunction },
    location: { replace },
  })
  expect(replace.mock.calls).toEqual(openedPages)
})

test('adds the functions that old web views lack', async () => {
  const missingMembers: [object, string[]][] = [
    [AbortSignal, ['timeout']],
    [AbortSignal.prototype, ['throwIfAborted']],
    [URL, ['canParse']],
    [Array.prototype, ['toReversed', 'toSorted', 'toSpliced']],
    [Element.prototype, ['checkVisibility']],
  ]
  // The functions must be deleted before the import, because the module adds them once, when it
  // loads, and skips names that exist. A static import would run too early.
  for (const [target, names] of missingMembers)
    for (const name of names) Reflect.deleteProperty(target, name)
  await import('./olderWebViews')

  expect([3, 1, 2].toSorted()).toEqual([1, 2, 3])
  expect([1, 2, 3].toReversed()).toEqual([3, 2, 1])
  expect([1, 2, 3].toSpliced(1, 1, 7, 8)).toEqual([1, 7, 8, 3])
  expect(Object.keys([])).toEqual([])
  expect(document.body.checkVisibility()).toBe(true)
  expect([URL.canParse('https://a.cn/b'), URL.canParse('nowhere')]).toEqual([true, false])

  // The added `timeout` uses `setTimeout`, so the fake clock controls it.
  vi.useFakeTimers()
  const signal = AbortSignal.timeout(20)
  vi.advanceTimersByTime(20)
  expect((signal.reason as DOMException).name).toBe('TimeoutError')
  const abortController = new AbortController()
  expect(() => abortController.signal.throwIfAborted()).not.toThrow()
  abortController.abort(new Error('left'))
  expect(() => abortController.signal.throwIfAborted()).toThrow('left')
  vi.useRealTimers()
})
