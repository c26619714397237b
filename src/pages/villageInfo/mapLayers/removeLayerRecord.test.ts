import { expect, test } from 'vitest'
import { dialogs } from '@/app/messages'
import { defaultMapTexts } from './layerItem'
import { removeLayerRecord } from './removeLayerRecord'

test.each([
  [200, true],
  [500, false],
])('closes the dialog after the response code %s and returns %s', async (code, isDeleted) => {
  const removal = removeLayerRecord(
    async () => ({ code, msg: '', data: null }),
    '1',
    defaultMapTexts,
  )
  await dialogs[0]!.answer(true)
  expect(dialogs).toHaveLength(0)
  expect(await removal).toBe(isDeleted)
})
