import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PlotCheckMapMethods } from './hostedMapMethods'
import PlotCheckMap from './PlotCheckMap.vue'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
})
afterEach(() => vi.useRealTimers())

function open() {
  const page = mount(PlotCheckMap)
  const frame = page.get('iframe')
  const hosted = { postMessage: vi.fn<(command: unknown, origin: string) => void>() }
  Object.defineProperty(frame.element, 'contentWindow', { value: hosted })
  const sent = () => hosted.postMessage.mock.calls.map(([command]) => command)
  return { page, frame, hosted, sent, map: page.vm as unknown as PlotCheckMapMethods }
}

test('drops commands until the hosted page has loaded, but keeps the region', async () => {
  const { frame, sent, map } = open()
  map.showRegion('43010400500300')
  map.showUser(112.95, 28.2, 90)
  vi.advanceTimersByTime(2000)
  expect(sent()).toEqual([])
  await frame.trigger('load')
  vi.advanceTimersByTime(3000)
  expect(sent()).toEqual([
    { call: 'refreshLayer', args: [] },
    { call: 'setVisibleRegion', args: [430104005003] },
  ])
})

test('passes each argument unchanged', async () => {
  const { frame, sent, map } = open()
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

test('unmounting stops the timer that looks for the hosted page', () => {
  vi.useRealTimers()
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const { page } = open()
  expect(vi.getTimerCount()).toBeGreaterThan(0)
  page.unmount()
  expect(vi.getTimerCount()).toBe(0)
})

test('emits events for the messages of the hosted page', () => {
  const { page, hosted } = open()
  const say = (type: string) => {
    const event = new MessageEvent('message', { data: { type, data: null }, origin: 'null' })
    Object.defineProperty(event, 'source', { value: hosted })
    window.dispatchEvent(event)
  }
  for (const type of ['multiselect', 'checkDK', 'unknown']) say(type)
  expect(page.emitted()).toEqual({ select: [[[]]], open: [[[]]] })
})
