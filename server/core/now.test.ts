/*
 * Checks on fake timers that tasks run on time, whether passTime or the timer moves the clock.
 */
import { expect, test, vi } from 'vitest'
import { now, passTime, runLater } from './now'

test('passTime runs the due tasks in order, each at its scheduled time', () => {
  vi.useFakeTimers()
  const start = now()
  const events: [string, number][] = []
  const recordEvent = (name: string) => () => events.push([name, now().diff(start, 'second')])
  runLater(30, recordEvent('late'))
  runLater(10, () => {
    recordEvent('soon')()
    // Due at 10 + 5 = 15, so it runs before the task at 30.
    runLater(5, recordEvent('its consequence'))
  })
  const cancelTask = runLater(12, recordEvent('called off'))
  runLater(3600, recordEvent('left to the real time'))
  cancelTask()

  passTime(60)
  expect(events).toEqual([
    ['soon', 10],
    ['its consequence', 15],
    ['late', 30],
  ])
  expect(now().diff(start, 'second')).toBe(60)
  // passTime has covered 60 of the 3600 seconds, so the timer must fire after the remaining 3540.
  vi.advanceTimersByTime(3540_000)
  expect(events.at(-1)).toEqual(['left to the real time', 3600])
  vi.useRealTimers()
})
