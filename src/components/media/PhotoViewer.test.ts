import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { dropStrayTap } from '@/app/strayTap'
import PhotoViewer from './PhotoViewer.vue'

function eventAt<Told extends Event>(event: Told, timeStamp: number, touches = {}) {
  Object.defineProperty(event, 'timeStamp', { value: timeStamp })
  return Object.assign(event, touches)
}

test.each([
  ['the second half of the double tap that opened it', 300, 0, 0],
  ['a quick tap elsewhere', 300, 60, 1],
  ['a tap after a look', 900, 0, 1],
])('%s, after %i ms and %i px away, closes a photo: %i', async (_, pause, clientX, closed) => {
  vi.useFakeTimers()
  dropStrayTap(eventAt(new MouseEvent('click', { detail: 1 }), 10_000))
  const close = vi.fn()
  const props = { photos: ['field.jpg'], modelValue: undefined, 'onUpdate:modelValue': close }
  const viewer = mount(PhotoViewer, { props, attachTo: document.body })
  await viewer.setProps({ modelValue: 0 })
  await vi.runAllTimersAsync()

  const changedTouches = [{ clientX, clientY: 0 }]
  for (const type of ['touchstart', 'touchend']) {
    const touch = eventAt(new Event(type, { bubbles: true }), 10_000 + pause, {
      touches: type === 'touchstart' ? changedTouches : [],
      changedTouches,
    })
    document.querySelector('.van-image')!.dispatchEvent(touch)
  }
  await vi.runAllTimersAsync()
  expect(close).toHaveBeenCalledTimes(closed)
  viewer.unmount()
})
