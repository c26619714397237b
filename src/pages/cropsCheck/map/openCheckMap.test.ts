import { expect, test, vi } from 'vitest'
import { sendFromMap } from './openCheckMap'

test('the map shows what is stored where nobody knows whether a change arrived', async () => {
  const refreshMap = vi.fn()
  await sendFromMap({ refreshMap }, Promise.resolve())
  expect(refreshMap).not.toHaveBeenCalled()
  await expect(sendFromMap({ refreshMap }, Promise.reject(new Error('lost')))).rejects.toThrow()
  expect(refreshMap).toHaveBeenCalledTimes(1)
})
