import { afterEach, expect, test, vi } from 'vitest'
import { dropStrayTap } from './strayTap'

afterEach(() => vi.useRealTimers())

test('the second half of a double tap never reaches what the first has opened', () => {
  document.body.innerHTML =
    '<div class="page"><button id="open" /></div><div class="van-popup"><button id="choice" /></div>'
  const heard = vi.fn((event: MouseEvent) => (event.target as Element).id)
  addEventListener('click', dropStrayTap, true)
  document.addEventListener('click', heard)
  const tap = (id: string, detail: number) =>
    document
      .getElementById(id)!
      .dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail }))

  tap('open', 1)
  tap('choice', 2)
  tap('choice', 1)
  tap('choice', 2)
  expect(heard.mock.results.map(({ value }) => value as string)).toEqual([
    'open',
    'choice',
    'choice',
  ])
})

test('a slow second tap finds the new page covered, but only where the first one was', () => {
  vi.useFakeTimers()
  document.body.innerHTML = '<div class="page"><button /></div><div class="page"><a /></div>'
  const [button, link] = [document.querySelector('button')!, document.querySelector('a')!]
  addEventListener('click', dropStrayTap, true)
  const under = vi.fn((): Element => button)
  Object.assign(document, { elementFromPoint: under })
  const tap = (on: Element) =>
    on.dispatchEvent(
      new MouseEvent('click', { detail: 1, clientX: 5, bubbles: true, cancelable: true }),
    )
  const cover = () => document.querySelector<HTMLElement>('.finger-rests')

  tap(button)
  vi.advanceTimersByTime(100)
  expect(cover()).toBeNull()
  under.mockReturnValue(link)
  vi.advanceTimersByTime(600)
  expect(cover()?.style.left).toBe('5px')
  expect(tap(cover()!)).toBe(false)
  expect(tap(link)).toBe(true)
  expect(cover()).toBeNull()

  tap(button)
  vi.advanceTimersByTime(850)
  expect(cover()).toBeNull()
})
