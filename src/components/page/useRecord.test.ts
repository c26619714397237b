import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { pageKey } from '@/app/pageHooks'
import { type PageContext, topPage } from '@/app/pageStack'
import { countChange, trackWrite } from '@/app/savedChanges'
import { type RecordCall, useRecord } from './useRecord'

beforeEach(() => void setActivePinia(createPinia()))

type Call = RecordCall<object>

async function mountRecord(call: Call | undefined, options?: Parameters<typeof useRecord>[1]) {
  const page = {
    onShow: new Set(),
    unsavedChecks: new Set(),
  } as Partial<PageContext> as PageContext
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
  return { ...record, show, page }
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
    expect(firstLoad.refusal.value).toBe(reply?.code === 200 ? undefined : reply?.msg || undefined)

    const call = vi.fn<Call>(respond).mockResolvedValueOnce(foundReply)
    const { state, show } = await mountRecord(call, { reloadOnShow: true })
    await show()
    expect(state.value).toBe(stateAfterReturn)
  },
)

test.each([
  ['that is already there waits for', true, {}, 2],
  ['that appears with the record waits for', false, { isEdited: true }, 2],
  ['for a new record needn’t wait for', true, { isEdited: false }, 1],
])(
  'a form %s a running save, whose values it would otherwise undo',
  async (_, hasForm, options, callCount) => {
    const call = vi.fn<Call>().mockResolvedValue(foundReply)
    const { load, page, record } = await mountRecord(call, options)
    if (hasForm) page.runAutofill = (fill) => fill()
    let finishSave = () => {}
    void trackWrite(new Promise<void>((resolve) => (finishSave = resolve)), ['1'], true)
    call.mockClear()
    call.mockResolvedValueOnce({ code: 200, data: { id: '1', name: 'old' } })
    void load()
    await flushPromises()
    expect(call).toHaveBeenCalledTimes(1)
    finishSave()
    await flushPromises()
    expect(call).toHaveBeenCalledTimes(callCount)
    expect(record.value).toEqual(callCount === 2 ? foundReply.data : { id: '1', name: 'old' })
  },
)

test('a record stays visible while the user pulls the page down to reload it', async () => {
  const { state, retry } = await mountRecord(async () => foundReply)
  void retry()
  expect(state.value).toBe('loaded')
})

test('a form for a new record has nothing to load', async () => {
  const { state, retry, show } = await mountRecord(undefined)
  await Promise.all([show(), retry()])
  expect(state.value).toBe('loaded')
})

test('a record that failed to load is requested again when the network returns', async () => {
  const call = vi
    .fn<Call>()
    .mockResolvedValue(foundReply)
    .mockRejectedValueOnce(new Error('offline'))
  const { state, page } = await mountRecord(call)
  expect(state.value).toBe('failed')
  vi.spyOn(topPage, 'value', 'get').mockReturnValue(page)
  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(state.value).toBe('loaded')
  // The record has loaded, so another "online" event sends no request.
  dispatchEvent(new Event('online'))
  expect(call).toHaveBeenCalledTimes(2)
})

test('removes the previous record as soon as the key changes, and loads the next one', async () => {
  const key = ref('X')
  const call = vi
    .fn<Call>()
    .mockResolvedValueOnce(foundReply)
    .mockRejectedValue(new Error('offline'))
  const { record, state, load, show, page } = await mountRecord(call, {
    recordKey: () => key.value,
  })
  await show()
  expect(call).toHaveBeenCalledTimes(1)

  // Another page is on top: the next record loads on return. A late response must not pass for it.
  call.mockResolvedValueOnce(foundReply)
  const lateResponse = load()
  key.value = 'Y'
  await lateResponse
  expect(call).toHaveBeenCalledTimes(2)
  const reload = show()
  expect([record.value, state.value]).toEqual([undefined, 'loading'])
  await reload
  expect(state.value).toBe('failed')

  vi.spyOn(topPage, 'value', 'get').mockReturnValue(page)
  call.mockResolvedValueOnce(foundReply)
  key.value = 'Z'
  await flushPromises()
  expect(record.value).toEqual({ id: '1' })
})

test('after a save on another page, reloads until that succeeds, but never over unsaved input', async () => {
  const call = vi.fn<Call>().mockResolvedValue(foundReply)
  const { record, show, page } = await mountRecord(call)
  await show()
  expect(call).toHaveBeenCalledTimes(1)

  countChange()
  call.mockRejectedValueOnce(new Error('offline'))
  await show()
  expect(record.value).toEqual({ id: '1' })
  const newReply = { code: 200, data: { id: '1', name: '稻' } }
  call.mockResolvedValue(newReply)
  let isTyping = true
  page.unsavedChecks.add(() => isTyping)
  await show()
  expect(call).toHaveBeenCalledTimes(2)

  // The user starts typing while the record reloads.
  isTyping = false
  const reload = show()
  isTyping = true
  await reload
  expect(record.value).toEqual({ id: '1' })
  isTyping = false
  await show()
  expect(record.value).toEqual(newReply.data)
  await show()
  expect(call).toHaveBeenCalledTimes(4)
})

test('returning to the page doesn’t repeat a running request, unless something was saved since it began', async () => {
  const call = vi.fn<Call>().mockResolvedValue(foundReply)
  const { show } = await mountRecord(call, { reloadOnShow: true })
  await Promise.all([show(), show()])
  expect(call).toHaveBeenCalledTimes(2)
  const reload = show()
  countChange()
  await Promise.all([reload, show()])
  expect(call).toHaveBeenCalledTimes(4)
})
