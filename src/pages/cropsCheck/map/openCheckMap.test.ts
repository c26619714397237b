import { expect, test, vi } from 'vitest'
import { refreshMapOnError } from './openCheckMap'

test('reloads the map if the response to a change is lost', async () => {
  const refreshMap = vi.fn()
  await refreshMapOnError({ refreshMap }, Promise.resolve())
  expect(refreshMap).not.toHaveBeenCalled()
  await expect(
    refreshMapOnError({ refreshMap }, Promise.reject(new Error('lost'))),
  ).rejects.toThrow()
  expect(refreshMap).toHaveBeenCalledTimes(1)
})
