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

const reply = (code: number, msg = '') => ({ code, msg, data: null })

async function filledForm(page?: object) {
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
  application.agreed.value = true
  return application
}

beforeEach(() => {
  vi.resetAllMocks()
  setActivePinia(createPinia())
  vi.mocked(loadCaptcha).mockResolvedValue({ picture: 'data:,', key: 'key' })
  vi.mocked(findApplicantAccount).mockResolvedValue(reply(200))
  vi.mocked(applyForLoan).mockResolvedValue(reply(200))
})

it('a double tap sends one application, then the codes and the consent are cleared', async () => {
  const { form, agreed, apply } = await filledForm()
  await Promise.all([apply(), apply()])
  expect(applyForLoan).toHaveBeenCalledOnce()
  expect(applyForLoan).toHaveBeenCalledWith(expect.objectContaining({ pid: '7', imageKey: 'key' }))
  expect(currentToast.value?.text).toBe('申请成功，可在“农村金融-我的”里查看')
  expect(form).toMatchObject({ firmName: '望春家庭农场', imageCode: '', smsCode: '' })
  expect(agreed.value).toBe(false)
})

it('an unregistered phone number is registered only after the user confirms', async () => {
  vi.mocked(findApplicantAccount).mockResolvedValue(reply(500))
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const { busy, apply } = await filledForm()
  await apply()
  expect(applyForLoan).not.toHaveBeenCalled()

  let answer!: (saved: ReturnType<typeof reply>) => void
  vi.mocked(applyForLoan).mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const sent = apply()
  await flushPromises()
  expect(busy.value).toBe(true)
  answer(reply(200))
  await sent
  expect(busy.value).toBe(false)
})

it('after the user has left the page, an unregistered number is reported, not registered', async () => {
  vi.mocked(findApplicantAccount).mockResolvedValue(reply(500))
  const { apply } = await filledForm({ onBack: [], unsavedChecks: new Set() })
  await apply()
  expect(applyForLoan).not.toHaveBeenCalled()
  expect(vi.mocked(confirm).mock.lastCall?.[0].content).toContain('该手机号暂未注册')
})

it.each([
  ['a notice', () => Promise.resolve(reply(202, '您已申请过。')), undefined],
  ['a refusal', () => Promise.resolve(reply(500, '短信验证码错误')), '短信验证码错误'],
])('keeps the form for a retry after %s', async (_, answer, said) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.mocked(applyForLoan).mockImplementation(answer)
  const { form, agreed, busy, apply } = await filledForm()
  await apply()
  expect(form).toMatchObject({ imageCode: '1234', smsCode: '123456' })
  expect([agreed.value, busy.value]).toEqual([true, false])
  if (!said)
    expect(vi.mocked(confirm).mock.lastCall?.[0]).toMatchObject({
      content: '您已申请过。您可以前往个人中心查看申请',
    })
  else expect(currentToast.value?.text).toBe(said)
})

it.each([
  [undefined, [], [], undefined, '可能已经提交成功'],
  ['3', [], [], '申请没有提交成功，请重试', undefined],
  ['3', ['DK1'], ['DK1'], '申请没有提交成功，请重试', undefined],
  ['3', ['DK1'], ['DK2', 'DK1'], '申请成功，可在“农村金融-我的”里查看', undefined],
  ['3', undefined, ['DK1'], undefined, '可能已经提交成功'],
])(
  'lost response: user %s had the applications %j before and has %j now',
  async (userId, before, after, said, asked) => {
    vi.spyOn(console, 'error').mockReturnValue()
    vi.mocked(applyForLoan).mockRejectedValue(new Error('lost'))
    for (const known of [before, after]) {
      const rows = (known ?? []).map((jrsqId) => ({ pid: '7', jrsqId }))
      const found = { ...reply(known ? 200 : 500), data: { rows, total: rows.length } }
      vi.mocked(getOwnLoanApplications).mockResolvedValueOnce(found)
    }
    currentToast.value = undefined
    const { form, apply } = await filledForm()
    form.userId = userId
    await apply()
    expect((currentToast.value as Toast | undefined)?.text).toBe(said)
    const question = vi.mocked(confirm).mock.lastCall?.[0].content
    if (asked) expect(question).toContain(asked)
    else expect(question).toBeUndefined()
  },
)

it('a refused SMS request loads a new captcha', async () => {
  vi.mocked(sendLoanSmsCode).mockResolvedValueOnce(reply(500, '图形验证码错误'))
  const { form, askForSms } = await filledForm()
  let arrive!: (captcha: { picture: string; key: string }) => void
  vi.mocked(loadCaptcha).mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
  await askForSms()
  // Typed from the old picture, before the new one has arrived.
  form.imageCode = '1234'
  arrive({ picture: 'data:,', key: 'next' })
  await flushPromises()
  expect(form).toMatchObject({ imageCode: '', imageKey: 'next', lxdh: '' })

  vi.mocked(sendLoanSmsCode).mockResolvedValue(reply(200))
  await askForSms()
  expect(form).toMatchObject({ lxdh: true, phone: true })
})
