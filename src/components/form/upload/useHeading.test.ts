import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { compass } from '@/device/compass'
import { fake } from '@/device/facility'
import { getDirectionName, useHeading } from './useHeading'

test.each([
  [0, '北'],
  [22.4, '北'],
  [22.5, '东北'],
  [112.5, '东南'],
  [337.5, '北'],
  [359.9, '北'],
  [405, '东北'],
  [null, ''],
])('for the heading %s (in degrees), the direction name is "%s"', (degrees, name) =>
  expect(getDirectionName(degrees)).toBe(name),
)

test('if the compass starts only after the component was unmounted, it is stopped', async () => {
  const stopWatch = vi.fn()
  let resolveWatch = (_end: () => void) => {}
  fake(compass, { watch: () => new Promise((resolve) => (resolveWatch = resolve)) })
  const page = mount({
    setup() {
      useHeading()
      return () => null
    },
  })
  await Promise.resolve()
  page.unmount()
  resolveWatch(stopWatch)
  await vi.waitFor(() => expect(stopWatch).toHaveBeenCalledTimes(1))
})
