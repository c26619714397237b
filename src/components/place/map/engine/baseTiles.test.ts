import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createBaseTiles, pauseTiles, resumeTiles } from './baseTiles'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('requests a failed tile again after increasing delays, unless the map has removed it', () => {
  const setSrc = vi.fn()
  const tile = document.createElement('img')
  Object.defineProperty(tile, 'src', { get: () => 'tile', set: setSrc })
  document.body.append(tile)
  const [baseLayer] = createBaseTiles('vec_w')
  const reportTileError = () => baseLayer!.fire('tileerror', { tile })
  reportTileError()
  vi.advanceTimersByTime(1000)
  expect(setSrc).toHaveBeenCalledOnce()
  reportTileError()
  vi.advanceTimersByTime(1000)
  expect(setSrc).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(1000)
  expect(setSrc).toHaveBeenCalledTimes(2)
  reportTileError()
  tile.remove()
  vi.runAllTimers()
  expect(setSrc).toHaveBeenCalledTimes(2)
})

test('pauses only the tiles that are still loading, and resumes them later', () => {
  const map = document.createElement('div')
  map.innerHTML =
    '<img class="leaflet-tile leaflet-tile-loaded" src="a:1"><img class="leaflet-tile" src="a:2">'
  const getUrls = () => [...map.children].map((tile) => tile.getAttribute('src'))
  pauseTiles(map)
  expect(getUrls()).toEqual(['a:1', null])
  pauseTiles(map)
  resumeTiles(map)
  expect(getUrls()).toEqual(['a:1', 'a:2'])
})
