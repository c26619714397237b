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
  let composable!: ReturnType<typeof useSubmit>
  mount(
    { setup: () => ((composable = useSubmit(save, () => submission)), () => null) },
    { global: { provide: { [pageKey]: page } } },
  )
  return composable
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

test.each([
  ['closes like any other', true, false],
  ['stays open if the login has ended, until the user has logged in again', false, true],
])('after a refusal, the page %s', async (_, hasLogin, staysOpen) => {
  const page = { unsavedChecks: new Set<() => boolean>(), onBack: [] }
  const { submit } = mountSubmit(async () => createRefusal('名称已存在'), {}, page)
  useUserStore().SET_HAS_LOGIN(hasLogin)
  await submit()
  expect([...page.unsavedChecks].some((check) => check())).toBe(staysOpen)
})

const retryText = '网络开小差啦，请重试'
const unknownOutcomeText = '内容可能已经提交成功。'

test.each<[string, LostResponse, NetworkType, string | undefined, string?]>([
  ['suggests a retry if the record already existed', { isUpdate: true }, 'wifi', retryText],
  ['suggests a retry if the phone was offline', {}, 'none', retryText],
  ['warns that a new record may be stored', {}, 'wifi', undefined, unknownOutcomeText],
  [
    'suggests a retry if the server does not have the record',
    { wasStored: async () => false },
    'wifi',
    retryText,
  ],
  [
    'warns that the record may be stored if the server can’t tell',
    { wasStored: async () => undefined },
    'wifi',
    undefined,
    unknownOutcomeText,
  ],
  [
    'warns that the record may be stored if asking the server fails, too',
    { wasStored: () => Promise.reject(new Error()) },
    'wifi',
    undefined,
    unknownOutcomeText,
  ],
  [
    'reports a success if the server has the record',
    { wasStored: async () => true },
    'wifi',
    undefined,
  ],
])('after a lost response, useSubmit %s', async (_, lost, type, toastText, dialogText) => {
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
  expect(currentToast.value?.text).toBe(toastText)
  expect(dialogs.map(({ content }) => content)).toEqual(dialogText ? [dialogText] : [])
  expect(onSuccess).toHaveBeenCalledTimes(toastText || dialogText ? 0 : 1)
  // If the user is asked to look for the record, the lists must have reloaded.
  expect(refresh).toHaveBeenCalledTimes(lost.isUpdate || dialogText || !toastText ? 1 : 0)
})

const refusal = '“申请贷款”没有提交成功：名称重复'
const outcomeCases: [string, () => Promise<Outcome>, string?, string?][] = [
  ['stored', async () => savedOutcome, '“申请贷款”已提交成功'],
  ['refused by the server', async () => ({ code: 500, msg: '名称重复' }), undefined, refusal],
  ['refused by the page', async () => createRefusal('名称重复'), undefined, refusal],
  [
    'not sent because its file was refused',
    () => Promise.reject(new NotSentError('名称重复')),
    undefined,
    refusal,
  ],
  [
    'lost',
    () => Promise.reject(new Error('lost')),
    undefined,
    '没有收到“申请贷款”的提交结果：申请可能已经提交成功，请先查看。',
  ],
]

test.each(outcomeCases)(
  'leaving during a slow save needs a confirmation, and only the same user later gets the result “%s”',
  async (resultName, getOutcome, toastText, dialogText) => {
    for (const isOtherUser of [false, true]) {
      useUserStore().SET_COMPANY_AUTH_INFO({ userId: '1' })
      let respond!: () => void
      const backHandlers: (() => boolean)[] = []
      const page = { title: '申请贷款', onBack: backHandlers, unsavedChecks: new Set() }
      const save = () => new Promise<void>((resolve) => (respond = resolve)).then(getOutcome)
      const [clearForm, onSuccess, openCheckPage] = [vi.fn(), vi.fn(), vi.fn()]
      const lostResponse = {
        unknownText: '申请可能已经提交成功，请先查看。',
        inputKeptText: '内容还在。',
        checkButton: { text: '去查看', open: openCheckPage },
      }
      const { submit } = mountSubmit(save, { clearForm, onSuccess, lostResponse }, page)
      const submitPromise = submit()
      vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 4000)
      expect(backHandlers[0]!()).toBe(true)
      expect(dialogs[0]?.title).toBe('还在提交，确定离开吗？')
      dialogs[0]!.close(true)
      await flushPromises()
      if (isOtherUser) useUserStore().SET_COMPANY_AUTH_INFO({ userId: '2' })
      currentToast.value = undefined
      respond()
      await submitPromise
      expect((currentToast.value as Toast | undefined)?.text).toBe(
        isOtherUser ? undefined : toastText,
      )
      expect(dialogs.map(({ title, content }) => `${title}：${content}`)).toEqual(
        dialogText && !isOtherUser ? [dialogText] : [],
      )
      // A stored form must not look unsent to any user who returns to it.
      expect(clearForm).toHaveBeenCalledTimes(resultName === 'stored' ? 1 : 0)
      expect(onSuccess).not.toHaveBeenCalled()
      dialogs[0]?.close(true)
      await flushPromises()
      expect(openCheckPage).toHaveBeenCalledTimes(resultName === 'lost' && !isOtherUser ? 1 : 0)
    }
  },
)

test.each<[Outcome, string?]>([
  [savedOutcome],
  // The API client has already shown the message.
  [{ code: 500, msg: '名称重复' }],
  [createRefusal('请先签名'), '请先签名'],
])(
  'for the outcome %j, useSubmit shows a user who is still on the page only the page’s own message',
  async (outcome, toastText) => {
    const onSuccess = vi.fn()
    await mountSubmit(async () => outcome, { onSuccess }).submit()
    expect(currentToast.value?.text).toBe(toastText)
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

test('the response closes the dialog that asks whether to leave, and the back key works again', async () => {
  let respond!: () => void
  const backListeners: (() => boolean)[] = []
  const refresh = vi.fn(() => backListeners[0]!())
  const { submit } = mountSubmit(
    () => new Promise<Outcome>((resolve) => (respond = () => resolve(savedOutcome))),
    { refresh },
    { onBack: backListeners, unsavedChecks: new Set() },
  )
  const submitPromise = submit()
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 4000)
  backListeners[0]!()
  respond()
  await submitPromise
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
