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
])('%s° is %s', (degrees, name) => expect(getDirectionName(degrees)).toBe(name))

test('a compass that starts after its component was unmounted is stopped', async () => {
  const end = vi.fn()
  let start = (_end: () => void) => {}
  fake(compass, { watch: () => new Promise((resolve) => (start = resolve)) })
  const page = mount({
    setup() {
      useHeading()
      return () => null
    },
  })
  await Promise.resolve()
  page.unmount()
  start(end)
  await vi.waitFor(() => expect(end).toHaveBeenCalledTimes(1))
})
