import { expect, test, vi } from 'vitest'
import { refreshMapOnError } from './openCheckMap'

test('the map shows what is stored where nobody knows whether a change arrived', async () => {
  const refreshMap = vi.fn()
  await refreshMapOnError({ refreshMap }, Promise.resolve())
  expect(refreshMap).not.toHaveBeenCalled()
  await expect(
    refreshMapOnError({ refreshMap }, Promise.reject(new Error('lost'))),
  ).rejects.toThrow()
  expect(refreshMap).toHaveBeenCalledTimes(1)
})
