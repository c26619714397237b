/*
 * Runs the login page's form logic inside a small mounted component, with the account requests
 * mocked but toasts, dialogs and storage real. A test types into `form`, calls an action, closes
 * the dialog in `dialogs` itself where one opens, and then reads the toast and the form. Toasts,
 * dialogs and storage are shared by the tests, so they are emptied before each one.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { findAccount, requestLogin, sendSmsCodeForCaptcha } from '@/api/people/accountCalls'
import { currentToast, dialogs } from '@/app/messages'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { lastingStorage, storage } from '@/device/storage'
import { useAccountForms } from './useAccountForms'

// Keeps the other exports real, among them `getErrorMessage`, which produces some of the expected
// toast texts.
vi.mock('@/api/people/accountCalls', async (original) => ({
  ...(await original<object>()),
  findAccount: vi.fn(),
  requestLogin: vi.fn(),
  sendSmsCodeForCaptcha: vi.fn(),
}))
vi.mock('@/api/people/loadCaptcha', () => ({
  // A plain function rather than a `vi.fn()`, so `vi.resetAllMocks()` doesn't touch it.
  loadCaptcha: async () => ({ picture: '', key: 'k' }),
}))
vi.mock('@/api/people/encryptPassword', () => ({ encryptPassword: async (form: object) => form }))

const refusedReply = { code: 500, msg: '图形验证码错误', data: undefined }
const acceptedReply = { code: 200, msg: '', data: undefined }

function openForms() {
  const page = { onShow: new Set<() => unknown>() } as PageContext
  // Assigned by the time `mount` returns, because `setup` runs synchronously.
  let forms!: ReturnType<typeof useAccountForms>
  mount(
    {
      setup() {
        forms = useAccountForms(() => true, vi.fn())
        return () => null
      },
    },
    { global: { provide: { [pageKey as symbol]: page } } },
  )
  return { ...forms, showPageAgain: () => page.onShow.forEach((hook) => hook()) }
}

beforeEach(() => {
  vi.resetAllMocks()
  setActivePinia(createPinia())
  storage.clear()
  lastingStorage.clear()
  // Empties the array in place, since `dialogs` is an import and can't be assigned.
  dialogs.length = 0
  currentToast.value = undefined
})

test('fills in the last phone number in the password and reset forms, but never replaces a typed one', () => {
  storage.set('ophone', '13900000001')
  const { form, switchForm, showPageAgain } = openForms()
  showPageAgain()
  expect(form.value.phone).toBe('13900000001')
  form.value.phone = '13900000002'
  showPageAgain()
  expect(form.value.phone).toBe('13900000002')
  // Each form has its own phone field: the number typed for the password login doesn't reach the
  // reset form, which still has the stored one.
  switchForm('reset', false)
  expect(form.value.phone).toBe('13900000001')
})

// `undefined` stands for a request that got no response.
test.each([
  [undefined, '网络开小差啦，请重试', 0],
  [refusedReply, '图形验证码错误', 0],
  [acceptedReply, '验证码已发送!', 60],
])(
  'shows the result of an SMS request, $1, and starts the countdown only if a code was sent',
  async (reply, toastText, seconds) => {
    vi.mocked(sendSmsCodeForCaptcha).mockResolvedValue(reply as never)
    const { form, switchForm, canSendSms, sendSmsCode, secondsLeft } = openForms()
    switchForm('sms', true)
    expect(canSendSms.value).toBe(false)
    form.value.phone = '13900000001'
    expect(canSendSms.value).toBe(true)
    await sendSmsCode()
    expect(currentToast.value?.text).toBe('请输入图形验证码')
    expect(sendSmsCodeForCaptcha).not.toHaveBeenCalled()
    form.value.imageCode = '1234'
    await sendSmsCode()
    expect(currentToast.value?.text).toBe(toastText)
    expect(secondsLeft.value).toBe(seconds)
    // After a failed request no countdown runs, so the user can ask for a code again at once.
    expect(canSendSms.value).toBe(seconds === 0)
  },
)

test('sends no login before the user has agreed to the terms; a refused login clears only the password', async () => {
  // Any code except 200 and 500 gives the fixed text about a wrong phone number or password.
  vi.mocked(requestLogin).mockResolvedValue({ code: 401, msg: '', data: undefined } as never)
  const { form, hasAgreed, submit } = openForms()
  Object.assign(form.value, { phone: '13900000001', password: 'wrong' })
  submit()
  // Answers the consent dialog. `hasAgreed` changes only after the dialog's promise resolves,
  // hence the wait.
  dialogs[0]?.close(true)
  await vi.waitFor(() => expect(hasAgreed.value).toBe(true))
  expect(requestLogin).not.toHaveBeenCalled()

  submit()
  await vi.waitFor(() => expect(currentToast.value?.text).toBe('手机号或密码错误'))
  expect(form.value).toMatchObject({ phone: '13900000001', password: '' })
})

test.each([
  [true, 'password', '13900000001'],
  [false, 'register', ''],
])(
  'offers the login if the phone number already has an account (accepted: %s)',
  async (isAccepted, mode, phone) => {
    vi.mocked(findAccount).mockResolvedValue(acceptedReply)
    const forms = openForms()
    forms.switchForm('register', true)
    forms.form.value.phone = '13900000001'
    // Not awaited yet, because the check stays pending until the dialog is closed.
    const phoneCheck = forms.checkPhone()
    await vi.waitFor(() => expect(dialogs).toHaveLength(1))
    dialogs[0]?.close(isAccepted)
    await phoneCheck
    expect(forms.mode.value).toBe(mode)
    expect(forms.form.value.phone).toBe(phone)
  },
)
