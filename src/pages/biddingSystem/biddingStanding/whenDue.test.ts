import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { createApp, ref } from 'vue'
import { runWhenDue } from './whenDue'

const formatSecondsFromNow = (count: number) =>
  dayjs().add(count, 'second').format('YYYY-MM-DD HH:mm:ss')

test('runs the callback at the given time, and again if the time has not changed; ignores past times', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')))
  const time = ref(formatSecondsFromNow(-60))
  const callback = vi.fn(() => Promise.resolve())
  const app = createApp({ setup: () => (runWhenDue(() => time.value, callback), () => null) })
  app.mount(document.createElement('div'))
  await vi.advanceTimersByTimeAsync(5000)
  expect(callback).not.toHaveBeenCalled()

  time.value = formatSecondsFromNow(5)
  await vi.advanceTimersByTimeAsync(8000)
  expect(callback).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(callback).toHaveBeenCalledTimes(2)
  time.value = formatSecondsFromNow(600)
  await vi.advanceTimersByTimeAsync(100_000)
  expect(callback).toHaveBeenCalledTimes(2)
  app.unmount()
})
