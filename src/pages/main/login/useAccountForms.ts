import { computed, reactive, ref, shallowRef } from 'vue'
import { logIn } from '@/api/client/session'
import {
  type AccountForm,
  findAccount,
  getErrorMessage,
  registerAccount,
  requestLogin,
  resetPassword,
  sendSmsCodeForCaptcha,
} from '@/api/people/accountCalls'
import { type Captcha, loadCaptcha } from '@/api/people/loadCaptcha'
import { confirm, toast } from '@/app/messages'
import { onPageShow } from '@/app/pageHooks'
import { useSmsCountdown } from '@/components/form/useSmsCountdown'
import { throttleTap } from '@/components/page/throttleTap'
import { storage } from '@/device/storage'
import { isMobilePhone } from '@/utils/phoneNumber'
import {
  createRequestBody,
  emptyForm,
  emptyForms,
  getMissingFieldText,
  type Mode,
} from './loginInput'
import { showLoginToast } from './showLoginToast'

/**
 * State and actions of the login page's four forms. Input is kept when the user opens another form, unless `change`
 * clears it. `wanted` returns whether the user is still on the page.
 */
export function useAccountForms(wanted: () => boolean, loggedIn: () => unknown) {
  const mode = ref<Mode>('password')
  const forms = reactive(emptyForms())
  const agreed = ref(false)
  const waiting = ref(false)
  const captcha = shallowRef<Captcha>()
  /** Whether an unused captcha is loaded; the password login sends it. */
  const captchaUnused = ref(false)
  const countdown = useSmsCountdown('login')

  onPageShow(() => {
    const lastPhone = storage.get<string>('ophone') ?? ''
    forms.password.phone ||= lastPhone
    forms.reset.phone ||= lastPhone
  })

  async function renewCaptcha() {
    const loaded = await loadCaptcha()
    if (!loaded) return
    captcha.value = loaded
    captchaUnused.value = true
  }

  function change(next: Mode, clears: boolean) {
    if (clears) {
      Object.assign(forms, emptyForms())
      agreed.value = false
    }
    mode.value = next
    if (next !== 'password') void renewCaptcha()
  }

  const canSendSms = computed(
    () =>
      !countdown.asking.value && !countdown.running.value && isMobilePhone(forms[mode.value].phone),
  )

  async function sendSmsCode() {
    const form = forms[mode.value]
    // The server would report an empty code as a wrong one.
    if (!form.imageCode) toast('请输入图形验证码')
    else await countdown.ask(() => sendSmsCodeForCaptcha({ ...form, imageKey: captcha.value?.key }))
  }

  let checkCount = 0

  /** If the phone number already has an account, offers the login instead of the registration. */
  async function checkNumber() {
    const checkId = ++checkCount
    const { phone } = forms.register
    const reply = await findAccount(phone)
    const isCurrent =
      checkId === checkCount && mode.value === 'register' && forms.register.phone === phone
    if (reply?.code !== 200 || !isCurrent || !wanted()) return
    if (await confirm({ title: '该手机号已经注册过了，您可以直接登录' })) {
      forms.password.phone = phone
      change('password', false)
    } else forms.register.phone = ''
  }

  async function submit() {
    const sentMode = mode.value
    const sentInput = forms[sentMode]
    const usesCaptcha = sentMode !== 'password' || captchaUnused.value
    const form = await createRequestBody(
      sentMode,
      sentInput,
      usesCaptcha ? captcha.value?.key : undefined,
    )
    if (!form) return toast(getErrorMessage(undefined))
    const missingFieldText = getMissingFieldText(sentMode, sentInput)
    if (missingFieldText) return toast(missingFieldText)

    const answered = await (sentMode === 'password' || sentMode === 'sms'
      ? sendLogin(sentMode, form)
      : sendNewPassword(sentMode, form))
    if (!answered) return
    sentInput.password = ''
    if (sentMode !== 'password') captchaUnused.value = false
  }

  async function sendLogin(loginMode: 'password' | 'sms', form: AccountForm) {
    const reply = await requestLogin(form)
    if (reply?.code === 200) {
      const isPersisted = logIn(reply.data)
      loggedIn()
      showLoginToast(isPersisted)
    } else if (loginMode === 'password' && reply && reply.code !== 500)
      toast('手机号或密码错误', { duration: 2000 })
    else toast(getErrorMessage(reply))
    return !!reply
  }

  async function sendNewPassword(accountMode: 'register' | 'reset', form: AccountForm) {
    const reply = await (accountMode === 'register' ? registerAccount : resetPassword)(form)
    if (reply?.code === 200) {
      forms[accountMode] = emptyForm()
      toast(accountMode === 'register' ? '注册成功' : '修改成功', { icon: 'success' })
      change('password', false)
    } else toast(getErrorMessage(reply))
    return !!reply
  }

  const submitOnce = throttleTap(async () => {
    waiting.value = true
    await submit().finally(() => (waiting.value = false))
  }, 2000)

  async function askForConsent() {
    agreed.value = await confirm({
      title: '平台协议及隐私政策',
      content: '为了更好的保证您的合法权益，请阅读并同意以下协议《平台服务协议》和《平台隐私政策》',
      cancelText: '不同意',
      confirmText: '同意',
    })
    // Consent only ticks the box. Without this toast, users would wait for the login.
    if (agreed.value) toast(`已同意，请再点一次${mode.value === 'register' ? '注册' : '登录'}`)
  }

  return {
    mode,
    form: computed(() => forms[mode.value]),
    agreed,
    waiting,
    captcha,
    secondsLeft: countdown.left,
    askingForSms: countdown.asking,
    canSendSms,
    change,
    renewCaptcha,
    sendSmsCode,
    checkNumber,
    submit: () => (agreed.value || mode.value === 'reset' ? submitOnce() : void askForConsent()),
  }
}
