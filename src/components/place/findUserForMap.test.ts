import { expect, test, vi } from 'vitest'
import { findUserForMap } from './findUserForMap'

const recentPlace = { lon: 112.95, lat: 28.2 }

test.each([
  ['nearby', 112.951, false],
  ['far away', 112.98, true],
])(
  'returns the recent position at once, and later reports the new one %s',
  async (_, lon, isFar) => {
    const renewMark = vi.fn()
    const newPlace = { lon, lat: 28.2 }
    const search = new Promise<typeof newPlace>((resolve) => setTimeout(resolve, 0, newPlace))
    expect(await findUserForMap(recentPlace, search, renewMark)).toBe(recentPlace)
    expect(renewMark).not.toHaveBeenCalled()
    await search
    expect(renewMark.mock.calls).toEqual([[newPlace, isFar]])
  },
)

test('waits for the new position if there is no recent one', async () => {
  const renewMark = vi.fn()
  expect(await findUserForMap(undefined, Promise.resolve(recentPlace), renewMark)).toBe(recentPlace)
  expect(renewMark).not.toHaveBeenCalled()
})
