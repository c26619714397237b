import { expect, test } from 'vitest'
import { enableMouseDragging } from './mouseDragging'

const touchEventTypes = ['touchstart', 'touchmove', 'touchend']

test('dragging a carousel with the mouse triggers touch events and no click', async () => {
  document.body.innerHTML = '<div class="van-swipe"><i></i></div><p></p>'
  const receivedEvents: string[] = []
  for (const type of [...touchEventTypes, 'click'])
    document.body.addEventListener(type, () => receivedEvents.push(type))
  enableMouseDragging()

  const drag = async (selector: string, distance: number, pointerType = 'mouse') => {
    receivedEvents.length = 0
    const target = document.querySelector(selector)
    const dispatchPointer = (type: string, clientX: number) =>
      target?.dispatchEvent(new PointerEvent(type, { pointerType, clientX, bubbles: true }))
    dispatchPointer('pointerdown', 0)
    dispatchPointer('pointermove', distance)
    dispatchPointer('pointerup', distance)
    dispatchPointer('click', distance)
    // Waits until the handler that drops the click after a drag is removed.
    await new Promise((resolve) => setTimeout(resolve))
    return receivedEvents
  }
  expect(await drag('i', 50)).toEqual(touchEventTypes)
  expect(await drag('i', 2)).toEqual(['touchstart', 'touchend', 'click'])
  expect(await drag('i', 50, 'touch')).toEqual(['click'])
  expect(await drag('p', 50)).toEqual(['click'])
})
