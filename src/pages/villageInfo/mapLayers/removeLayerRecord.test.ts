import { expect, test } from 'vitest'
import { dialogs } from '@/app/messages'
import { defaultLabels } from './layerItem'
import { removeLayerRecord } from './removeLayerRecord'

test.each([
  [200, true],
  [500, false],
])('closes the confirmation dialog after the response code %s', async (code, isGone) => {
  const removal = removeLayerRecord(async () => ({ code, msg: '', data: null }), '1', defaultLabels)
  await dialogs[0]!.answer(true)
  expect(dialogs).toHaveLength(0)
  expect(await removal).toBe(isGone)
})
