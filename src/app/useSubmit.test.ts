import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { fake } from '@/device/facility'
import { network, type NetworkType } from '@/device/network'
import { currentToast, dialogs } from './messages'
import { type LostAnswer, useSubmit } from './useSubmit'

function open(save: () => Promise<unknown>, lost: LostAnswer = {}) {
  let submitting!: ReturnType<typeof useSubmit>
  mount({ setup: () => ((submitting = useSubmit(save, () => lost)), () => null) })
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
