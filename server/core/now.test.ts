import { expect, test, vi } from 'vitest'
import { later, now, passTime } from './now'

test('time that is passed lets everything happen in its turn and at its own time', () => {
  vi.useFakeTimers()
  const start = now()
  const happened: [string, number][] = []
  const note = (name: string) => () => happened.push([name, now().diff(start, 'second')])
  later(30, note('late'))
  later(10, () => {
    note('soon')()
    later(5, note('its consequence'))
  })
  const callOff = later(12, note('called off'))
  later(3600, note('left to the real time'))
  callOff()

  passTime(60)
  expect(happened).toEqual([
    ['soon', 10],
    ['its consequence', 15],
    ['late', 30],
  ])
  expect(now().diff(start, 'second')).toBe(60)
  vi.advanceTimersByTime(3540_000)
  expect(happened.at(-1)).toEqual(['left to the real time', 3600])
  vi.useRealTimers()
})
