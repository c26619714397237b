import { expect, test, vi } from 'vitest'
import { enableKeyboardNavigation } from './keyboard'

vi.mock('./pageStack')

test('Tab cycles the focus inside a modal dialog and works as usual outside it', () => {
  document.body.innerHTML = `
    <button>behind</button>
    <div role="dialog" aria-modal="true" tabindex="0">
      <button>first</button><button disabled>resting</button><a href="#">last</a>
    </div>
    <div role="dialog"><button>beside</button></div>`
  enableKeyboardNavigation()
  const pressTabFrom = (selector: string, shiftKey = false) => {
    const start = document.querySelector<HTMLElement>(selector)!
    start.focus()
    const tab = new KeyboardEvent('keydown', {
      key: 'Tab',
      shiftKey,
      bubbles: true,
      cancelable: true,
    })
    const isLeftToBrowser = start.dispatchEvent(tab)
    return isLeftToBrowser ? 'next' : document.activeElement?.textContent
  }
  expect(pressTabFrom('a')).toBe('first')
  expect(pressTabFrom('[role=dialog]', true)).toBe('last')
  expect(pressTabFrom('[role=dialog] button')).toBe('next')
  expect(pressTabFrom('body > button')).toBe('next')
  expect(pressTabFrom('div:not([aria-modal]) > button')).toBe('next')
})

test.each([
  ['Enter while composing is ignored', { isComposing: true }, 0],
  ['Enter that ends the composition in Safari is ignored', { keyCode: 229 }, 0],
  ['Enter after the composition is received', { keyCode: 13 }, 1],
])(
  'a field’s listeners receive only keys that aren’t for the input method: %s',
  (_, keyState, callCount) => {
    enableKeyboardNavigation()
    const field = document.body.appendChild(document.createElement('input'))
    const listener = vi.fn()
    field.addEventListener('keydown', listener)
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, ...keyState }))
    expect(listener).toHaveBeenCalledTimes(callCount)
  },
)
