import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { createApp, ref } from 'vue'
import { whenDue } from './whenDue'

const inSeconds = (count: number) => dayjs().add(count, 'second').format('YYYY-MM-DD HH:mm:ss')

test('acts when a time passes, repeats while it is unchanged, and ignores past times', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')))
  const time = ref(inSeconds(-60))
  const act = vi.fn(() => Promise.resolve())
  const app = createApp({ setup: () => (whenDue(() => time.value, act), () => null) })
  app.mount(document.createElement('div'))
  await vi.advanceTimersByTimeAsync(5000)
  expect(act).not.toHaveBeenCalled()

  time.value = inSeconds(5)
  await vi.advanceTimersByTimeAsync(8000)
  expect(act).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(act).toHaveBeenCalledTimes(2)
  time.value = inSeconds(600)
  await vi.advanceTimersByTimeAsync(100_000)
  expect(act).toHaveBeenCalledTimes(2)
  app.unmount()
})
