import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fake } from '@/device/facility'
import { network, type NetworkType } from '@/device/network'
import { useUserStore } from '@/store/useUserStore'
import type { Route } from './featurePackage'
import { currentToast, dialogs, type Toast } from './messages'
import { createRefusal, NotSentError, type Outcome, savedOutcome } from './outcome'
import { pageKey } from './pageHooks'
import { setPages } from './pageLoader'
import { navigateTo, topPage } from './pageStack'
import { type LostResponse, type Submission, useSubmit } from './useSubmit'

function mountSubmit(save: () => Promise<Outcome>, submission: Submission = {}, page?: object) {
  let submitting!: ReturnType<typeof useSubmit>
  mount(
    { setup: () => ((submitting = useSubmit(save, () => submission)), () => null) },
    { global: { provide: { [pageKey]: page } } },
  )
  return submitting
}

const setNetwork = (type: NetworkType) =>
  fake(network, { type: () => Promise.resolve(type), watch: vi.fn() })

beforeEach(() => {
  setActivePinia(createPinia())
  vi.spyOn(console, 'error').mockReturnValue()
  setNetwork('wifi')
  currentToast.value = undefined
  dialogs.splice(0)
})

test('a double tap submits once; after the response, the form can be submitted again', async () => {
  const save = vi.fn(async () => savedOutcome)
  const { sending, submit } = mountSubmit(save)
  await Promise.all([submit(), submit()])
  expect(save).toHaveBeenCalledTimes(1)
  expect(sending.value).toBe(false)
  await submit()
  expect(save).toHaveBeenCalledTimes(2)
})

const retryText = '网络开小差啦，请重试'
const unknownOutcomeText = '内容可能已经提交成功。'

test.each<[string, LostResponse, NetworkType, string | undefined, string?]>([
  ['an edit may be repeated', { isUpdate: true }, 'wifi', retryText],
  ['what was never sent may be, too', {}, 'none', retryText],
  ['a new record may be stored', {}, 'wifi', undefined, unknownOutcomeText],
  ['the server has it not', { wasStored: async () => false }, 'wifi', retryText],
  [
    'the server can’t tell',
    { wasStored: async () => undefined },
    'wifi',
    undefined,
    unknownOutcomeText,
  ],
  [
    'it is still silent',
    { wasStored: () => Promise.reject(new Error()) },
    'wifi',
    undefined,
    unknownOutcomeText,
  ],
  ['the server has it', { wasStored: async () => true }, 'wifi', undefined],
])('shows the right message after a lost response: %s', async (_, lost, type, told, asked) => {
  setNetwork(type)
  const onSuccess = vi.fn()
  const refresh = vi.fn()
  const { submit } = mountSubmit(() => Promise.reject(new Error('lost')), {
    lostResponse: lost,
    onSuccess,
    refresh,
  })
  await submit()
  await flushPromises()
  expect(currentToast.value?.text).toBe(told)
  expect(dialogs.map(({ content }) => content)).toEqual(asked ? [asked] : [])
  expect(onSuccess).toHaveBeenCalledTimes(told || asked ? 0 : 1)
  // If the user is told to look for the record, the lists must have reloaded.
  expect(refresh).toHaveBeenCalledTimes(lost.isUpdate || asked || !told ? 1 : 0)
})

const refusal = '“申请贷款”没有提交成功：名称重复'
const outcomeCases: [string, () => Promise<Outcome>, string?, string?][] = [
  ['stored', async () => savedOutcome, '“申请贷款”已提交成功'],
  ['refused by the server', async () => ({ code: 500, msg: '名称重复' }), undefined, refusal],
  ['refused by its page', async () => createRefusal('名称重复'), undefined, refusal],
  ['refused with its file', () => Promise.reject(new NotSentError('名称重复')), undefined, refusal],
  [
    'lost',
    () => Promise.reject(new Error('lost')),
    undefined,
    '没有收到“申请贷款”的提交结果：申请可能已经提交成功，请先查看。',
  ],
]

test.each(outcomeCases)(
  'leaving during a slow save asks for confirmation; later, only the same user learns that it was %s',
  async (ending, end, told, asked) => {
    for (const isAnother of [false, true]) {
      useUserStore().SET_COMPANY_AUTH_INFO({ userId: '1' })
      let answer!: () => void
      const backHandlers: (() => boolean)[] = []
      const page = { heading: '申请贷款', onBack: backHandlers, unsavedChecks: new Set() }
      const save = () => new Promise<void>((resolve) => (answer = resolve)).then(end)
      const [clearForm, onSuccess, look] = [vi.fn(), vi.fn(), vi.fn()]
      const lostResponse = {
        unknownText: '申请可能已经提交成功，请先查看。',
        inputKeptText: '内容还在。',
        look: { text: '去查看', open: look },
      }
      const { submit } = mountSubmit(save, { clearForm, onSuccess, lostResponse }, page)
      const submitPromise = submit()
      vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 4000)
      expect(backHandlers[0]!()).toBe(true)
      expect(dialogs[0]?.title).toBe('还在提交，确定离开吗？')
      dialogs[0]!.close(true)
      await flushPromises()
      if (isAnother) useUserStore().SET_COMPANY_AUTH_INFO({ userId: '2' })
      currentToast.value = undefined
      answer()
      await submitPromise
      expect((currentToast.value as Toast | undefined)?.text).toBe(isAnother ? undefined : told)
      expect(dialogs.map(({ title, content }) => `${title}：${content}`)).toEqual(
        asked && !isAnother ? [asked] : [],
      )
      // A stored form must not look unsent to any user who returns to it.
      expect(clearForm).toHaveBeenCalledTimes(ending === 'stored' ? 1 : 0)
      expect(onSuccess).not.toHaveBeenCalled()
      dialogs[0]?.close(true)
      await flushPromises()
      expect(look).toHaveBeenCalledTimes(ending === 'lost' && !isAnother ? 1 : 0)
    }
  },
)

test.each<[Outcome, string?]>([
  [savedOutcome],
  // The API client has already shown the message.
  [{ code: 500, msg: '名称重复' }],
  [createRefusal('请先签名'), '请先签名'],
])(
  'the outcome %j shows this toast if the user is still on the page: %s',
  async (outcome, told) => {
    const onSuccess = vi.fn()
    await mountSubmit(async () => outcome, { onSuccess }).submit()
    expect(currentToast.value?.text).toBe(told)
    expect(onSuccess).toHaveBeenCalledTimes(outcome === savedOutcome ? 1 : 0)
  },
)

test('with evenIfUserLeft, onSuccess runs although the user has left the page', async () => {
  const onSuccess = vi.fn()
  await mountSubmit(
    async () => savedOutcome,
    { onSuccess, evenIfUserLeft: true },
    { onBack: [], unsavedChecks: new Set() },
  ).submit()
  expect(onSuccess).toHaveBeenCalledOnce()
  expect(currentToast.value).toBeUndefined()
})

test('the response closes the confirmation dialog, and the back key works again', async () => {
  let answer!: () => void
  const backListeners: (() => boolean)[] = []
  const refresh = vi.fn(() => backListeners[0]!())
  const { submit } = mountSubmit(
    () => new Promise<Outcome>((resolve) => (answer = () => resolve(savedOutcome))),
    { refresh },
    { onBack: backListeners, unsavedChecks: new Set() },
  )
  const sent = submit()
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 4000)
  backListeners[0]!()
  answer()
  await sent
  expect(refresh).toHaveReturnedWith(false)
  expect(dialogs).toEqual([])
})

test('a failed submission that opened the login page shows no error message over it', async () => {
  const page = async () => ({})
  setPages({ startupRoutes: { form: { page }, 'pages/login/login': { page } } })
  await navigateTo('/form' as Route)
  const save = async () => {
    await navigateTo('/pages/login/login')
    throw new NotSentError('网络开小差啦，请重试')
  }
  await mountSubmit(save, {}, topPage.value).submit()
  expect([currentToast.value, ...dialogs]).toEqual([undefined])
})
