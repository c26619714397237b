import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import {
  applyForLoan,
  findApplicantAccount,
  getOwnLoanApplications,
  sendLoanSmsCode,
} from '@/api/money/ruralFinanceCalls'
import { loadCaptcha } from '@/api/people/loadCaptcha'
import { confirm, currentToast, type Toast } from '@/app/messages'
import { pageKey } from '@/app/pageHooks'
import { useUserStore } from '@/store/useUserStore'
import { useLoanApplication } from './useLoanApplication'

vi.mock('@/api/people/loadCaptcha', () => ({ loadCaptcha: vi.fn() }))
vi.mock('@/api/money/ruralFinanceCalls', () => ({
  getOwnLoanApplications: vi.fn(),
  findApplicantAccount: vi.fn(),
  applyForLoan: vi.fn(),
  sendLoanSmsCode: vi.fn(),
}))
vi.mock('@/app/messages', async (original) => ({
  ...(await original<object>()),
  confirm: vi.fn(),
}))

const createReply = (code: number, msg = '') => ({ code, msg, data: null })

async function createFilledForm(page?: object) {
  let application!: ReturnType<typeof useLoanApplication>
  const setup = () => {
    application = useLoanApplication('7')
    return () => null
  }
  mount({ setup }, { global: { provide: { [pageKey]: page } } })
  await application.showCaptcha()
  Object.assign(application.form, {
    firmName: '望春家庭农场',
    userName: '田望春',
    userPhone: '13900004321',
    imageCode: '1234',
    smsCode: '123456',
  })
  application.hasAgreed.value = true
  return application
}

beforeEach(() => {
  vi.resetAllMocks()
  setActivePinia(createPinia())
  vi.mocked(loadCaptcha).mockResolvedValue({ picture: 'data:,', key: 'key' })
  vi.mocked(findApplicantAccount).mockResolvedValue(createReply(200))
  vi.mocked(applyForLoan).mockResolvedValue(createReply(200))
})

it('sends only one application after a double tap, then clears the codes and the consent', async () => {
  const { form, hasAgreed, apply } = await createFilledForm()
  await Promise.all([apply(), apply()])
  expect(applyForLoan).toHaveBeenCalledOnce()
  expect(applyForLoan).toHaveBeenCalledWith(expect.objectContaining({ pid: '7', imageKey: 'key' }))
  expect(currentToast.value?.text).toBe('申请成功，可在“农村金融-我的”里查看')
  expect(form).toMatchObject({ firmName: '望春家庭农场', imageCode: '', smsCode: '' })
  expect(hasAgreed.value).toBe(false)
})

it('registers an unregistered phone number only after the user confirms', async () => {
  vi.mocked(findApplicantAccount).mockResolvedValue(createReply(500))
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const { isSending, apply } = await createFilledForm()
  await apply()
  expect(applyForLoan).not.toHaveBeenCalled()

  let respond!: (saved: ReturnType<typeof createReply>) => void
  vi.mocked(applyForLoan).mockReturnValue(new Promise((resolve) => (respond = resolve)))
  const submission = apply()
  await flushPromises()
  expect(isSending.value).toBe(true)
  respond(createReply(200))
  await submission
  expect(isSending.value).toBe(false)
})

it('after the user has left the page, an unregistered phone number only shows a message and isn’t registered', async () => {
  vi.mocked(findApplicantAccount).mockResolvedValue(createReply(500))
  const { apply } = await createFilledForm({ onBack: [], unsavedChecks: new Set() })
  await apply()
  expect(applyForLoan).not.toHaveBeenCalled()
  expect(vi.mocked(confirm).mock.lastCall?.[0].content).toContain('该手机号暂未注册')
})

it.each([
  [
    'reports an earlier application',
    () => Promise.resolve(createReply(202, '您已申请过。')),
    undefined,
  ],
  [
    'refuses the SMS code',
    () => Promise.resolve(createReply(500, '短信验证码错误')),
    '短信验证码错误',
  ],
])('keeps the input if the server %s', async (_, respond, toastText) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.mocked(applyForLoan).mockImplementation(respond)
  const { form, hasAgreed, isSending, apply } = await createFilledForm()
  await apply()
  expect(form).toMatchObject({ imageCode: '1234', smsCode: '123456' })
  expect([hasAgreed.value, isSending.value]).toEqual([true, false])
  if (!toastText)
    expect(vi.mocked(confirm).mock.lastCall?.[0]).toMatchObject({
      content: '您已申请过。您可以前往个人中心查看申请',
    })
  else expect(currentToast.value?.text).toBe(toastText)
})

it.each([
  ['the outcome for a guest is unknown', undefined, [], [], undefined, '可能已经提交成功'],
  [
    'reports a failure if there is no application',
    '3',
    [],
    [],
    '申请没有提交成功，请重试',
    undefined,
  ],
  [
    'reports a failure if there is only an earlier application',
    '3',
    ['DK1'],
    ['DK1'],
    '申请没有提交成功，请重试',
    undefined,
  ],
  [
    'reports a success if there is a new application',
    '3',
    ['DK1'],
    ['DK2', 'DK1'],
    '申请成功，可在“农村金融-我的”里查看',
    undefined,
  ],
  [
    'the outcome is unknown if the earlier applications are',
    '3',
    undefined,
    ['DK1'],
    undefined,
    '可能已经提交成功',
  ],
])('after a lost response, %s', async (_, userId, earlierIds, laterIds, toastText, dialogText) => {
  vi.spyOn(console, 'error').mockReturnValue()
  vi.mocked(applyForLoan).mockRejectedValue(new Error('lost'))
  for (const ids of [earlierIds, laterIds]) {
    const rows = (ids ?? []).map((jrsqId) => ({ pid: '7', jrsqId }))
    const listReply = { ...createReply(ids ? 200 : 500), data: { rows, total: rows.length } }
    vi.mocked(getOwnLoanApplications).mockResolvedValueOnce(listReply)
  }
  currentToast.value = undefined
  const { apply } = await createFilledForm()
  // The user may log in while the form is open.
  useUserStore().SET_COMPANY_AUTH_INFO({ token: 'token', userId })
  await apply()
  expect(applyForLoan).toHaveBeenCalledWith(expect.objectContaining({ userId }))
  expect((currentToast.value as Toast | undefined)?.text).toBe(toastText)
  const question = vi.mocked(confirm).mock.lastCall?.[0].content
  if (dialogText) expect(question).toContain(dialogText)
  else expect(question).toBeUndefined()
})

it('loads a new captcha if the server refuses to send an SMS code', async () => {
  vi.mocked(sendLoanSmsCode).mockResolvedValueOnce(createReply(500, '图形验证码错误'))
  const { form, requestSmsCode } = await createFilledForm()
  let showNewCaptcha!: (captcha: { picture: string; key: string }) => void
  vi.mocked(loadCaptcha).mockReturnValueOnce(new Promise((resolve) => (showNewCaptcha = resolve)))
  await requestSmsCode()
  // The user types the code of the old picture before the new one has loaded.
  form.imageCode = '1234'
  showNewCaptcha({ picture: 'data:,', key: 'next' })
  await flushPromises()
  expect(form).toMatchObject({ imageCode: '', imageKey: 'next', lxdh: '' })

  vi.mocked(sendLoanSmsCode).mockResolvedValue(createReply(200))
  await requestSmsCode()
  expect(form).toMatchObject({ lxdh: true, phone: true })
})
