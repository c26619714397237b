import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { fake } from '@/device/facility'
import { network, type NetworkType } from '@/device/network'
import { currentToast, dialogs } from './messages'
import { pageKey } from './pageHooks'
import { type LostAnswer, useSubmit } from './useSubmit'

function open(save: () => Promise<unknown>, lost: LostAnswer = {}, page?: object) {
  let submitting!: ReturnType<typeof useSubmit>
  mount(
    { setup: () => ((submitting = useSubmit(save, () => lost)), () => null) },
    { global: { provide: { [pageKey]: page } } },
  )
  return submitting
}

const on = (type: NetworkType) =>
  fake(network, { type: () => Promise.resolve(type), watch: vi.fn() })

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue()
  on('wifi')
  currentToast.value = undefined
  dialogs.splice(0)
})

test('two quick taps send once, and it can be sent again after its end', async () => {
  const save = vi.fn(async () => undefined)
  const { sending, submit } = open(save)
  await Promise.all([submit(), submit()])
  expect(save).toHaveBeenCalledTimes(1)
  expect(sending.value).toBe(false)
  await submit()
  expect(save).toHaveBeenCalledTimes(2)
})

const again = '网络开小差啦，请重试'
const unknown = '内容可能已经提交成功。'

test.each<[string, LostAnswer, NetworkType, string | undefined, string?]>([
  ['an edit may be repeated', { edits: true }, 'wifi', again],
  ['what was never sent may be, too', {}, 'none', again],
  ['a new record may be stored', {}, 'wifi', undefined, unknown],
  ['the server has it not', { wasStored: async () => false }, 'wifi', again],
  ['the server can’t tell', { wasStored: async () => undefined }, 'wifi', undefined, unknown],
  [
    'it is still silent',
    { wasStored: () => Promise.reject(new Error()) },
    'wifi',
    undefined,
    unknown,
  ],
  ['the server has it', { wasStored: async () => true }, 'wifi', undefined],
])('a lost answer: %s', async (_, lost, type, told, asked) => {
  on(type)
  const stored = vi.fn()
  const { submit } = open(() => Promise.reject(new Error('lost')), { ...lost, stored })
  await submit()
  await flushPromises()
  expect(currentToast.value?.text).toBe(told)
  expect(dialogs.map(({ content }) => content)).toEqual(asked ? [asked] : [])
  expect(stored).toHaveBeenCalledTimes(told || asked ? 0 : 1)
})

test.each<[string, () => unknown, LostAnswer, string | undefined, string?]>([
  ['stored', () => true, {}, '“申请贷款”已提交成功'],
  ['refused', () => undefined, {}, undefined],
  ['refused, as its page shows', () => false, {}, undefined, '没有提交成功'],
  ['lost', () => Promise.reject(new Error('lost')), {}, undefined, '没有收到回应'],
  ['failed', () => Promise.reject(new Error('lost')), { edits: true }, undefined, '没有提交成功'],
])(
  'who leaves a slow save is asked, and learns that it was %s',
  async (_, end, lost, told, asked) => {
    let answer!: () => void
    const back: (() => boolean)[] = []
    const page = { heading: '申请贷款', onBack: back, onShow: new Set(), onHide: new Set() }
    const save = () => new Promise<void>((resolve) => (answer = resolve)).then(end)
    const { submit } = open(save, lost, page)
    const sent = submit()
    const later = performance.now() + 4000
    vi.spyOn(performance, 'now').mockReturnValue(later)
    expect(back[0]!()).toBe(true)
    expect(dialogs[0]?.title).toBe('还在提交，确定离开吗？')
    dialogs[0]!.close(true)
    await flushPromises()
    answer()
    await sent
    expect(currentToast.value?.text).toBe(told)
    expect(dialogs.map(({ title }) => title)).toEqual(asked ? [asked] : [])
  },
)

test('the question ends with the answer', async () => {
  let answer!: () => void
  const back: (() => boolean)[] = []
  const { submit } = open(
    () => new Promise<void>((resolve) => (answer = resolve)),
    {},
    { onBack: back },
  )
  const sent = submit()
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 4000)
  back[0]!()
  answer()
  await sent
  expect(dialogs).toEqual([])
})
