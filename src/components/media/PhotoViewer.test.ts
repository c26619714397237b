/*
 * Checks that the tap which opened the viewer can't close it again through its second half. A
 * click is registered at 10,000 ms, the viewer opens, and a touch follows after a given delay and
 * distance; a touch that is both soon and near must be ignored.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { dropStrayTap } from '@/app/strayTap'
import PhotoViewer from './PhotoViewer.vue'

function eventAt<EventType extends Event>(event: EventType, timeStamp: number, touches = {}) {
  // `timeStamp` is a read-only getter, so an own property has to shadow it.
  Object.defineProperty(event, 'timeStamp', { value: timeStamp })
  return Object.assign(event, touches)
}

test.each([
  ['the second tap of the double tap that opened the viewer', 300, 0, false],
  ['a quick tap on another position', 300, 60, true],
  ['a later tap', 900, 0, true],
])('%s (after %i ms, %i px away) closes the viewer: %s', async (_, delayMs, clientX, isClosed) => {
  vi.useFakeTimers()
  dropStrayTap(eventAt(new MouseEvent('click', { detail: 1 }), 10_000))
  const close = vi.fn()
  const props = { photos: ['field.jpg'], modelValue: undefined, 'onUpdate:modelValue': close }
  const viewer = mount(PhotoViewer, { props, attachTo: document.body })
  await viewer.setProps({ modelValue: 0 })
  await vi.runAllTimersAsync()

  const changedTouches = [{ clientX, clientY: 0 }]
  for (const type of ['touchstart', 'touchend']) {
    // When the finger lifts, `touches` is empty and the position is found in `changedTouches`
    // alone.
    const touch = eventAt(new Event(type, { bubbles: true }), 10_000 + delayMs, {
      touches: type === 'touchstart' ? changedTouches : [],
      changedTouches,
    })
    document.querySelector('.van-image')!.dispatchEvent(touch)
  }
  await vi.runAllTimersAsync()
  expect(close).toHaveBeenCalledTimes(Number(isClosed))
  viewer.unmount()
})
