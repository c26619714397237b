import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { useRecord } from './useRecord'

type Call = Parameters<typeof useRecord<object>>[0]

async function recordOf(call: Call, options?: Parameters<typeof useRecord>[1]) {
  const page = { onShow: new Set<() => unknown>() } as PageContext
  let record!: ReturnType<typeof useRecord<object>>
  mount(
    {
      setup() {
        record = useRecord(call, options)
        return () => null
      },
    },
    { global: { provide: { [pageKey as symbol]: page } } },
  )
  const show = () => {
    page.onShow.forEach((hook) => hook())
    return flushPromises()
  }
  await show()
  return { ...record, show }
}

const foundReply = { code: 200, msg: '', data: { id: '1' } }

test.each([
  ['a record', foundReply, 'loaded', 'loaded'],
  ['no record', { code: 200, msg: '操作成功', data: null }, 'missing', 'missing'],
  ['words that it is gone', { code: 500, msg: '记录不存在或已被删除' }, 'missing', 'missing'],
  ['a fault of the server', { code: 500, msg: '系统繁忙' }, 'failed', 'loaded'],
  ['no right to see it', { code: 403, msg: null }, 'failed', 'loaded'],
  ['a missing login', { code: 401, msg: '用户未登录' }, 'login', 'loaded'],
  ['no answer', undefined, 'failed', 'loaded'],
])('%s', async (_, reply, first, onReturn) => {
  const answer = async () => {
    if (!reply) throw new Error('offline')
    return { data: null, ...reply }
  }
  const fresh = await recordOf(answer)
  expect(fresh.state.value).toBe(first)
  expect(fresh.refusal.value).toBe(reply?.msg || undefined)

  const call = vi.fn<Call>(answer).mockResolvedValueOnce(foundReply)
  const { state, show } = await recordOf(call, { reloadOnShow: true })
  await show()
  expect(state.value).toBe(onReturn)
})

test('a record that failed to load is requested again when the network is back', async () => {
  const call = vi
    .fn<Call>()
    .mockResolvedValue(foundReply)
    .mockRejectedValueOnce(new Error('offline'))
  const { state } = await recordOf(call)
  expect(state.value).toBe('failed')
  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(state.value).toBe('loaded')
  // The record has loaded, so another network failure changes nothing.
  dispatchEvent(new Event('online'))
  expect(call).toHaveBeenCalledTimes(2)
})

test('never shows the previous owner’s record while the next one loads or after it fails', async () => {
  let owner = 'X'
  const call = vi
    .fn<Call>()
    .mockResolvedValueOnce(foundReply)
    .mockRejectedValue(new Error('offline'))
  const { record, state, show } = await recordOf(call, { of: () => owner })
  await show()
  expect(call).toHaveBeenCalledTimes(1)
  owner = 'Y'
  const shown = show()
  expect([record.value, state.value]).toEqual([undefined, 'loading'])
  await shown
  expect(state.value).toBe('failed')
})
