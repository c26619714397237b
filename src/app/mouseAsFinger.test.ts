import { expect, test } from 'vitest'
import { serveMouse } from './mouseAsFinger'

const fingers = ['touchstart', 'touchmove', 'touchend']

test('a mouse drags what a finger moves, and a drag ends in no tap', async () => {
  document.body.innerHTML = '<div class="van-swipe"><i></i></div><p></p>'
  const heard: string[] = []
  for (const type of [...fingers, 'click'])
    document.body.addEventListener(type, () => heard.push(type))
  serveMouse()

  const drag = async (on: string, distance: number, pointerType = 'mouse') => {
    heard.length = 0
    const target = document.querySelector(on)
    const at = (type: string, clientX: number) =>
      target?.dispatchEvent(new PointerEvent(type, { pointerType, clientX, bubbles: true }))
    at('pointerdown', 0)
    at('pointermove', distance)
    at('pointerup', distance)
    at('click', distance)
    // Waits until the handler that drops the click after a drag is removed.
    await new Promise((resolve) => setTimeout(resolve))
    return heard
  }
  expect(await drag('i', 50)).toEqual(fingers)
  expect(await drag('i', 2)).toEqual(['touchstart', 'touchend', 'click'])
  expect(await drag('i', 50, 'touch')).toEqual(['click'])
  expect(await drag('p', 50)).toEqual(['click'])
})
