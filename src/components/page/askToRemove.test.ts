import { expect, test, vi } from 'vitest'
import { NoResponseError } from '@/api/client/call'
import { dialogs } from '@/app/messages'
import { askToRemove } from './askToRemove'

const success = { code: 200, msg: '' }
const refusal = { code: 500, msg: '您没有权限修改该记录' }
const gone = { code: 500, msg: '记录不存在或已被删除' }

test.each([
  ['closes after a success', success, {}, true],
  ['stays open after a refusal', refusal, {}, undefined],
  ['closes after a refusal if no retry is useful', refusal, { closeIfRefused: true }, false],
  ['stays open after a lost response', new NoResponseError(''), {}, undefined],
  ['closes if the record is already gone', gone, {}, true],
])('the dialog %s', async (_, outcome, options, result) => {
  const remove = async () => {
    if (outcome instanceof Error) throw outcome
    return outcome
  }
  const refresh = vi.fn()
  const removal = askToRemove({ remove, refresh, ...options })
  const isClosed = await dialogs[0]!.answer(true)
  expect(isClosed).toBe(result !== undefined)
  if (!isClosed) await dialogs[0]!.answer(false)
  expect(await removal).toBe(result ?? false)
  expect(refresh).toHaveBeenCalledOnce()
})
