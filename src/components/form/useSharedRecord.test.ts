import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRecord } from '../page/useRecord'
import { useSharedRecord } from './useSharedRecord'

test.each([
  ['another user has deleted it', 200, '操作成功', '内容已被删除，没有保存'],
  ['the user may no longer read it', 401, '没有权限', '没有权限'],
])('refuses to save a record if %s, and gives the reason', async (_, code, msg, refusal) => {
  const call = vi
    .fn()
    .mockResolvedValueOnce({ code: 200, msg: '操作成功', data: { id: '1' } })
    .mockResolvedValue({ code, msg, data: null })
  let checkRecord!: ReturnType<typeof useSharedRecord>
  mount({
    setup() {
      checkRecord = useSharedRecord(useRecord<object>(call), () => false, '')
      return () => null
    },
  })
  await flushPromises()
  expect(await checkRecord()).toMatchObject({ refusal })
})
