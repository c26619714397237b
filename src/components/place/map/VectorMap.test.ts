import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { map } from './engine/fakeMap'
import type { MapMethods } from './mapRecords'
import VectorMap from './VectorMap.vue'

vi.mock('./engine/MapView', () => import('./engine/fakeMap'))
beforeEach(() => vi.clearAllMocks())

const place = { latitude: 28.2, longitude: 112.95 }
const outline = { id: 1, rangeList: '[[1,1],[2,1],[2,2]]' }

async function show(props: object) {
  const page = mount(VectorMap, { props })
  await vi.dynamicImportSettled()
  await flushPromises()
  return page
}

/** How many outlines each drawing of them showed. */
const outlinesShown = () =>
  map.showShapes.mock.calls.filter(([, group]) => !group).map(([shapes]) => shapes.length)

test('absent outlines stay as they are, null takes them away', async () => {
  const page = await show({ now_location: place, now_Polygon: [outline] })
  await page.setProps({ now_Polygon: undefined })
  expect(outlinesShown()).toEqual([1])
  await page.setProps({ now_Polygon: null })
  expect(outlinesShown()).toEqual([1, 0])
})

test('opens with its first place, and moves only when told', async () => {
  const page = await show({ now_location: {} })
  expect(page.find('.container').exists()).toBe(false)
  await page.setProps({ now_location: place })
  await vi.dynamicImportSettled()
  await flushPromises()
  await page.setProps({ now_location: { latitude: 29, longitude: 113 } })
  expect(map.moveTo).not.toHaveBeenCalled()
  ;(page.vm as unknown as MapMethods).changeLocation({ latitude: 29, longitude: 113 })
  expect(map.moveTo).toHaveBeenCalledWith([113, 29], 16)
  expect(page.emitted('handelJWDFW')).toEqual([
    [
      [
        [112, 28],
        [113, 29],
      ],
      undefined,
    ],
  ])
})
