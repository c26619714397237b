import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseTiles } from './baseTiles'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('requests a failed tile again at growing intervals while the map still needs it', () => {
  const asked = vi.fn()
  const tile = document.createElement('img')
  Object.defineProperty(tile, 'src', { get: () => 'tile', set: asked })
  document.body.append(tile)
  const [ground] = baseTiles('vec_w')
  const lose = () => ground!.fire('tileerror', { tile })
  lose()
  vi.advanceTimersByTime(1000)
  expect(asked).toHaveBeenCalledOnce()
  lose()
  vi.advanceTimersByTime(1000)
  expect(asked).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(1000)
  expect(asked).toHaveBeenCalledTimes(2)
  lose()
  tile.remove()
  vi.runAllTimers()
  expect(asked).toHaveBeenCalledTimes(2)
})
