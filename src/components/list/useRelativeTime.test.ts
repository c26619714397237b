/*
 * Mounts a small component with its own set of page hooks, so that the test can move the clock
 * past midnight and show the page by hand.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import { useRelativeTime } from './useRelativeTime'

afterEach(() => void vi.useRealTimers())

test('"今天" is the current day in China, and changes when the page is shown again after midnight', async () => {
  // Months count from 0, so this is 2 October, 16:05 UTC: 00:05 on 3 October in China.
  vi.useFakeTimers({ now: Date.UTC(2023, 9, 2, 16, 5) })
  const onShow = new Set<() => unknown>()
  const times = [
    '2023-10-03 00:01:00',
    '2023-10-03',
    '2023-10-02T15:59:00Z',
    '2023-09-01',
    '2022-09-01',
  ]
  const list = mount(
    {
      setup: () => ({ formatRelativeTime: useRelativeTime(), times }),
      template: '{{ times.map(formatRelativeTime) }}',
    },
    { global: { provide: { [pageKey]: { onShow } } } },
  )
  const getTexts = () => JSON.parse(list.text()) as string[]
  expect(getTexts()).toEqual(['今天 00:01', '今天', '昨天 23:59', '9月1日', '2022年9月1日'])
  vi.setSystemTime(Date.UTC(2023, 9, 3, 16, 5))
  // The hooks store the new day; the text follows only after the next tick.
  for (const hook of onShow) hook()
  await list.vm.$nextTick()
  expect(getTexts().slice(0, 3)).toEqual(['昨天 00:01', '昨天', '10月2日'])
})
