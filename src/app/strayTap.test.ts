import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import {
  clickMovedControl,
  dropStrayFocus,
  dropStrayTap,
  isFirstTap,
  rememberPressedControl,
} from './strayTap'

interface Tap {
  time: number
  x?: number
  detail?: number
  pointerType?: string
}

/** Simulates a tap as on iPhones, where `detail` never counts a second tap. */
function tap(
  target: string | Element,
  { time, x = 0, detail = 1, pointerType }: Tap,
  type = 'click',
) {
  const event = new MouseEvent(type, { bubbles: true, cancelable: true, clientX: x, detail })
  Object.defineProperty(event, 'timeStamp', { value: time })
  if (pointerType) Object.assign(event, { pointerType })
  return (typeof target === 'string' ? document.querySelector(target)! : target).dispatchEvent(
    event,
  )
}

let now = 0
beforeAll(() => {
  addEventListener('click', dropStrayTap, true)
  addEventListener('click', clickMovedControl, true)
  addEventListener('mousedown', dropStrayFocus, true)
  addEventListener('mousedown', rememberPressedControl, true)
})
beforeEach(() => (now += 10_000))

const page = '<div class="page"><button id="open">打开</button></div>'
const sheet = '<div class="van-popup"><button id="choice">选择</button></div>'

test.each<[string, Omit<Tap, 'time'>, Tap, boolean]>([
  ['the second tap of a double tap is ignored', {}, { time: 300 }, false],
  ['a slower second tap, after 700 ms, is ignored', {}, { time: 700 }, false],
  ['a tap after 900 ms is accepted', {}, { time: 900 }, true],
  ['a quick tap in another place is accepted', {}, { time: 300, x: 60 }, true],
  [
    'the second click of a double click is ignored',
    {},
    { time: 300, detail: 2, pointerType: 'mouse' },
    false,
  ],
  ['a quick separate click is accepted', {}, { time: 300, pointerType: 'mouse' }, true],
  ['a click by the keyboard is accepted', {}, { time: 300, detail: 0 }, true],
  ['the click that a label passes on to its field is accepted', {}, { time: 0 }, true],
])('on a popup that the last tap has opened, %s', (_, first, { time, ...second }, isAccepted) => {
  document.body.innerHTML = page + sheet
  expect(tap('#open', { time: now, ...first })).toBe(true)
  expect(tap('#choice', { time: now + time, ...second })).toBe(isAccepted)
})

test('the second tap of a double tap does not focus a field that has just appeared', () => {
  document.body.innerHTML = `${page}<div class="van-popup"><input /></div>`
  tap('#open', { time: now })
  expect(tap('input', { time: now + 300 }, 'mousedown')).toBe(false)
  expect(tap('input', { time: now + 900 }, 'mousedown')).toBe(true)
})

test('a double tap on a delete button deletes one item; a later tap deletes the next', () => {
  const photoItems = [...'abcd'].map((name) => `<li><button id="${name}"><svg/></button></li>`)
  document.body.innerHTML = `<ul class="page">${photoItems.join('')}</ul>`
  const deletedIds: string[] = []
  const remove = ({ target }: Event) => {
    const button = (target as Element).closest('button')!
    deletedIds.push(button.id)
    button.parentElement!.remove()
  }
  document.querySelector('ul')!.addEventListener('click', remove)
  for (const at of [0, 200, 600, 700, 1300]) tap('svg', { time: now + at })
  expect(deletedIds).toEqual(['a', 'b', 'c'])
})

test('a button receives quick repeated taps until its text changes', () => {
  document.body.innerHTML = page
  const button = document.querySelector('button')!
  const clickHandler = vi.fn(isFirstTap)
  button.addEventListener('click', clickHandler)
  for (const at of [0, 150, 300]) tap(button, { time: now + at })
  // Only the first tap counts, so a toggle stays on.
  expect(clickHandler.mock.results.map(({ value }) => value as boolean)).toEqual([
    true,
    false,
    false,
  ])

  button.textContent = '确认'
  tap(button, { time: now + 450 })
  expect(clickHandler).toHaveBeenCalledTimes(3)
})

test('the back arrows of successive pages accept taps 400 ms apart', () => {
  const page = '<div class="page"><button aria-label="返回" /></div>'
  document.body.innerHTML = page.repeat(3)
  const [first, second, third] = document.querySelectorAll('button')
  expect(tap(first!, { time: now })).toBe(true)
  expect(tap(second!, { time: now + 200 })).toBe(false)
  expect(tap(second!, { time: now + 400 })).toBe(true)
  expect(tap(third!, { time: now + 800 })).toBe(true)
})

test.each([
  ['is clicked if it moves away from under the finger', 24, 0, 1],
  ['isn’t clicked if the finger moves away', 0, 60, 0],
  ['isn’t clicked if the user drags the page', 60, 60, 0],
])('a pressed button %s', (_, shift, x, clickCount) => {
  document.body.innerHTML = page
  const button = document.querySelector('button')!
  const clickHandler = vi.fn()
  button.addEventListener('click', clickHandler)
  tap(button, { time: now }, 'mousedown')
  vi.spyOn(button, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, shift))
  tap('.page', { time: now, x })
  expect(clickHandler).toHaveBeenCalledTimes(clickCount)
})
