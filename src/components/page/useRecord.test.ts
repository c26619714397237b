import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { useRecord } from './useRecord'

type Call = Parameters<typeof useRecord<object>>[0]

async function mountRecord(call: Call, options?: Parameters<typeof useRecord>[1]) {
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
  [
    'a message that the record is gone',
    { code: 500, msg: '记录不存在或已被删除' },
    'missing',
    'missing',
  ],
  ['a server error', { code: 500, msg: '系统繁忙' }, 'failed', 'loaded'],
  ['a missing permission', { code: 403, msg: null }, 'failed', 'loaded'],
  ['a missing login', { code: 401, msg: '用户未登录' }, 'login', 'loaded'],
  ['no response', undefined, 'failed', 'loaded'],
])(
  'sets the state that matches the response: %s',
  async (_, reply, expectedState, stateAfterReturn) => {
    const respond = async () => {
      if (!reply) throw new Error('offline')
      return { data: null, ...reply }
    }
    const firstLoad = await mountRecord(respond)
    expect(firstLoad.state.value).toBe(expectedState)
    expect(firstLoad.refusal.value).toBe(reply?.msg || undefined)

    const call = vi.fn<Call>(respond).mockResolvedValueOnce(foundReply)
    const { state, show } = await mountRecord(call, { reloadOnShow: true })
    await show()
    expect(state.value).toBe(stateAfterReturn)
  },
)

test('a record that failed to load is requested again when the network returns', async () => {
  const call = vi
    .fn<Call>()
    .mockResolvedValue(foundReply)
    .mockRejectedValueOnce(new Error('offline'))
  const { state } = await mountRecord(call)
  expect(state.value).toBe('failed')
  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(state.value).toBe('loaded')
  // The record has loaded, so another "online" event sends no request.
  dispatchEvent(new Event('online'))
  expect(call).toHaveBeenCalledTimes(2)
})

test('never shows the previous record while the next one loads, or after that fails', async () => {
  let key = 'X'
  const call = vi
    .fn<Call>()
    .mockResolvedValueOnce(foundReply)
    .mockRejectedValue(new Error('offline'))
  const { record, state, show } = await mountRecord(call, { recordKey: () => key })
  await show()
  expect(call).toHaveBeenCalledTimes(1)
  key = 'Y'
  const reload = show()
  expect([record.value, state.value]).toEqual([undefined, 'loading'])
  await reload
  expect(state.value).toBe('failed')
})
