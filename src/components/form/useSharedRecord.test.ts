import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRecord } from '../page/useRecord'
import { useSharedRecord } from './useSharedRecord'

test('refuses a save if another user has deleted the record, although the server calls the request successful', async () => {
  const call = vi
    .fn()
    .mockResolvedValueOnce({ code: 200, msg: '操作成功', data: { id: '1' } })
    .mockResolvedValue({ code: 200, msg: '操作成功', data: null })
  let checkRecord!: ReturnType<typeof useSharedRecord>
  mount({
    setup() {
      checkRecord = useSharedRecord(useRecord<object>(call), () => false, '')
      return () => null
    },
  })
  await flushPromises()
  expect(await checkRecord()).toMatchObject({ refusal: '内容已被删除，没有保存' })
})
