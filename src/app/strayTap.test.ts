import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dropStrayFocus, dropStrayTap, isFirstTap } from './strayTap'

interface Tap {
  at: number
  x?: number
  detail?: number
  pointerType?: string
}

/** Simulates a tap as on iPhones, where `detail` never counts a second tap. */
function tap(on: string | Element, { at, x = 0, detail = 1, pointerType }: Tap, type = 'click') {
  const event = new MouseEvent(type, { bubbles: true, cancelable: true, clientX: x, detail })
  Object.defineProperty(event, 'timeStamp', { value: at })
  if (pointerType) Object.assign(event, { pointerType })
  return (typeof on === 'string' ? document.querySelector(on)! : on).dispatchEvent(event)
}

let now = 0
beforeAll(() => {
  addEventListener('click', dropStrayTap, true)
  addEventListener('mousedown', dropStrayFocus, true)
})
beforeEach(() => (now += 10_000))

const page = '<div class="page"><button id="open">打开</button></div>'
const sheet = '<div class="van-popup"><button id="choice">选择</button></div>'

test.each<[string, Omit<Tap, 'at'>, Tap, boolean]>([
  ['the second half of a double tap', {}, { at: 300 }, false],
  ['a second tap by slow hands', {}, { at: 700 }, false],
  ['a tap after a look', {}, { at: 900 }, true],
  ['a quick tap elsewhere', {}, { at: 300, x: 60 }, true],
  ['the second half of a double click', {}, { at: 300, detail: 2, pointerType: 'mouse' }, false],
  ['a quick click of its own', {}, { at: 300, pointerType: 'mouse' }, true],
  ['a press by the keyboard', {}, { at: 300, detail: 0 }, true],
  ['the click that a label hands on', {}, { at: 0 }, true],
])(
  '%s on a popup that the first tap opened is ignored only if accidental',
  (_, first, { at, ...second }, isHeard) => {
    document.body.innerHTML = page + sheet
    expect(tap('#open', { at: now, ...first })).toBe(true)
    expect(tap('#choice', { at: now + at, ...second })).toBe(isHeard)
  },
)

test('the second half of a double tap does not focus a field that has just appeared', () => {
  document.body.innerHTML = `${page}<div class="van-popup"><input /></div>`
  tap('#open', { at: now })
  expect(tap('input', { at: now + 300 }, 'mousedown')).toBe(false)
  expect(tap('input', { at: now + 900 }, 'mousedown')).toBe(true)
})

test('a double tap on a delete button deletes one item; a later tap deletes the next', () => {
  const photos = [...'abcd'].map((name) => `<li><button id="${name}"><svg/></button></li>`)
  document.body.innerHTML = `<ul class="page">${photos.join('')}</ul>`
  const deleted: string[] = []
  const remove = ({ target }: Event) => {
    const button = (target as Element).closest('button')!
    deleted.push(button.id)
    button.parentElement!.remove()
  }
  document.querySelector('ul')!.addEventListener('click', remove)
  for (const at of [0, 200, 600, 700, 1300]) tap('svg', { at: now + at })
  expect(deleted).toEqual(['a', 'b', 'c'])
})

test('a button receives quick repeated taps until its text changes', () => {
  document.body.innerHTML = page
  const button = document.querySelector('button')!
  const clickHandler = vi.fn(isFirstTap)
  button.addEventListener('click', clickHandler)
  for (const at of [0, 150, 300]) tap(button, { at: now + at })
  // Only the first tap counts, so a toggle stays on.
  expect(clickHandler.mock.results.map(({ value }) => value as boolean)).toEqual([
    true,
    false,
    false,
  ])

  button.textContent = '确认'
  tap(button, { at: now + 450 })
  expect(clickHandler).toHaveBeenCalledTimes(3)
})

test('the back arrows of successive pages accept taps 400 ms apart', () => {
  const page = '<div class="page"><button aria-label="返回" /></div>'
  document.body.innerHTML = page.repeat(3)
  const [first, second, third] = document.querySelectorAll('button')
  expect(tap(first!, { at: now })).toBe(true)
  expect(tap(second!, { at: now + 200 })).toBe(false)
  expect(tap(second!, { at: now + 400 })).toBe(true)
  expect(tap(third!, { at: now + 800 })).toBe(true)
})
