import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PlotCheckMapMethods } from './hostedMapMethods'
import PlotCheckMap from './PlotCheckMap.vue'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
})
afterEach(() => vi.useRealTimers())

function mountMap() {
  const page = mount(PlotCheckMap)
  const frame = page.get('iframe')
  const hostedWindow = { postMessage: vi.fn<(command: unknown, origin: string) => void>() }
  Object.defineProperty(frame.element, 'contentWindow', { value: hostedWindow })
  const getSentCommands = () => hostedWindow.postMessage.mock.calls.map(([command]) => command)
  return {
    page,
    frame,
    hosted: hostedWindow,
    sent: getSentCommands,
    map: page.vm as unknown as PlotCheckMapMethods,
  }
}

test('while the hosted page loads, queues commands to show a region or to draw, but drops the user’s position', async () => {
  const { frame, sent, map } = mountMap()
  map.showRegion('43010400500300')
  map.showUser(112.95, 28.2, 90)
  map.draw()
  vi.advanceTimersByTime(2000)
  expect(sent()).toEqual([])
  await frame.trigger('load')
  vi.advanceTimersByTime(3000)
  expect(sent()).toEqual([
    { call: 'refreshLayer', args: [] },
    { call: 'setVisibleRegion', args: [430104005003] },
    { call: 'setDrawActive', args: [true] },
  ])
})

test('passes special characters and missing arguments to the hosted page unchanged', async () => {
  const { frame, sent, map } = mountMap()
  await frame.trigger('load')
  vi.advanceTimersByTime(1000)
  const plots = JSON.stringify([{ dkbm: '1', comments: `"it's"\\\n</script>` }])
  map.applyChanges('modifyDK', plots)
  map.showUser(undefined, undefined, 12, false)
  expect(sent().slice(1)).toEqual([
    { call: 'externalUpdateDK', args: ['modifyDK', plots] },
    { call: 'locationPoi', args: [undefined, undefined, 12, false] },
  ])
})

test('unmounting stops the timer that checks whether the hosted page has loaded', () => {
  vi.useRealTimers()
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const { page } = mountMap()
  expect(vi.getTimerCount()).toBeGreaterThan(0)
  page.unmount()
  expect(vi.getTimerCount()).toBe(0)
})

test('emits an event for each known message of the hosted page', () => {
  const { page, hosted } = mountMap()
  const sendMessage = (type: string) => {
    const event = new MessageEvent('message', { data: { type, data: null }, origin: 'null' })
    Object.defineProperty(event, 'source', { value: hosted })
    window.dispatchEvent(event)
  }
  for (const type of ['multiselect', 'checkDK', 'unknown']) sendMessage(type)
  expect(page.emitted()).toEqual({ select: [[[]]], open: [[[]]] })
})
