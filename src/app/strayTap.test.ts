import { expect, test, vi } from 'vitest'
import { dropStrayTap } from './strayTap'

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
