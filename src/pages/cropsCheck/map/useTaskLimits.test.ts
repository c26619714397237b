import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getTaskLimits, reportPosition } from '@/api/survey/cropsCheckCalls'
import { useTaskLimits } from './useTaskLimits'

vi.mock('@/api/survey/cropsCheckCalls', () => ({ getTaskLimits: vi.fn(), reportPosition: vi.fn() }))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test("repeats a lost request for the limits, and reports the position until the page closes, first every minute, then at the task's interval", async () => {
  const limits = { code: 200, msg: '', data: { frequency: 30 } }
  // The first request fails on a weak network.
  vi.mocked(getTaskLimits).mockRejectedValueOnce(new Error('lost')).mockResolvedValue(limits)
  vi.mocked(reportPosition).mockResolvedValue({ code: 200, msg: '', data: null })
  const place = {
    longitude: '' as number | '',
    latitude: '' as number | '',
    direction: '' as const,
  }
  let loadedLimits!: ReturnType<typeof useTaskLimits>
  const page = mount({
    setup() {
      loadedLimits = useTaskLimits('task', place)
      return () => null
    },
  })
  await vi.advanceTimersByTimeAsync(0)
  expect(reportPosition).toHaveBeenLastCalledWith({ jd: '', wd: '', taskId: 'task' })
  Object.assign(place, { longitude: 112.9, latitude: 28.1, time: Date.now() })
  await vi.advanceTimersByTimeAsync(20_000)
  expect(loadedLimits.value).toEqual(limits.data)
  await vi.advanceTimersByTimeAsync(40_000 + 30_000)
  expect(reportPosition).toHaveBeenCalledTimes(3)
  expect(reportPosition).toHaveBeenLastCalledWith({ jd: 112.9, wd: 28.1, taskId: 'task' })
  // The phone can't determine its position for 10 minutes.
  await vi.advanceTimersByTimeAsync(10 * 60_000)
  expect(reportPosition).toHaveBeenLastCalledWith({ jd: '', wd: '', taskId: 'task' })
  page.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
