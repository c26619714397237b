/*
 * Holds the input of the login page's forms and carries out their requests. `form` always points
 * at the input of the current `mode`, and a submit passes through consent, throttling, the request
 * body and the field check before it is sent. A successful login is stored and handed to
 * `onLogin`; a registration or password reset leads to the password form instead. Users can type,
 * switch forms or leave during any request, so the actions note what they started with and compare
 * or reuse it afterwards.
 */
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
import { useSmsCountdown } from '@/components/form/useSmsCountdown'
import { throttleTap } from '@/components/page/throttleTap'
import { storage } from '@/device/storage'
import { isMobilePhone } from '@/utils/phoneNumber'
import {
  createEmptyForm,
  createEmptyForms,
  createRequestBody,
  getMissingFieldText,
  type LoginMode,
} from './loginInput'
import { showLoginToast } from './showLoginToast'

/**
 * State and actions of the login page's four forms. Each form keeps its input while another one is shown, unless
 * `switchForm` clears all of them. `isStillHere` returns whether the user is still on the page.
 */
export function useAccountForms(isStillHere: () => boolean, onLogin: () => unknown) {
  const mode = ref<LoginMode>('password')
  const forms = reactive(createEmptyForms())
  const hasAgreed = ref(false)
  const isSubmitting = ref(false)
  const captcha = shallowRef<Captcha>()
  /**
   * True from when a captcha loads until a form that needs one gets a response. Meanwhile, the password login also sends
   * the captcha's key.
   */
  const isCaptchaUnused = ref(false)
  const countdown = useSmsCountdown('login')

  // Read once, when the page is set up. Clearing the forms later also removes this number.
  forms.password.phone = forms.reset.phone = storage.get<string>('ophone') ?? ''

  // If loading fails, the previous captcha and its key stay in use.
  async function renewCaptcha() {
    const newCaptcha = await loadCaptcha()
    if (!newCaptcha) return
    captcha.value = newCaptcha
    isCaptchaUnused.value = true
  }

  function switchForm(newMode: LoginMode, clearsInput: boolean) {
    if (clearsInput) {
      // Puts new objects in place of the old ones. A submit still under way keeps its own old
      // object, so its late clean-up can't erase newly typed input.
      Object.assign(forms, createEmptyForms())
      hasAgreed.value = false
    }
    mode.value = newMode
    // Not awaited: the form appears at once and the captcha follows.
    if (newMode !== 'password') void renewCaptcha()
  }

  const canSendSms = computed(
    () =>
      !countdown.isRequesting.value &&
      !countdown.isRunning.value &&
      isMobilePhone(forms[mode.value].phone),
  )

  async function sendSmsCode() {
    const form = forms[mode.value]
    // Checked here, because the server would report a missing captcha text as a wrong one.
    if (!form.imageCode) toast('请输入图形验证码')
    else
      await countdown.requestCode(() =>
        sendSmsCodeForCaptcha({ ...form, imageKey: captcha.value?.key }),
      )
  }

  // Number of the latest phone check. If check 2 starts before the reply to check 1 arrives, check
  // 1 finds 2 here and gives up.
  let checkCount = 0

  /** If the phone number already has an account, offers the login instead of the registration. */
  async function checkPhone() {
    const checkId = ++checkCount
    const { phone } = forms.register
    const reply = await findAccount(phone)
    // The reply may arrive after the user has changed the number or the form; the dialog would
    // then be about a number no longer shown.
    const isCurrent =
      checkId === checkCount && mode.value === 'register' && forms.register.phone === phone
    if (reply?.code !== 200 || !isCurrent || !isStillHere()) return
    if (await confirm({ title: '该手机号已经注册过了，您可以直接登录' })) {
      forms.password.phone = phone
      switchForm('password', false)
    } else forms.register.phone = ''
  }

  async function submit() {
    // Mode and input are fixed before the first `await`, so that switching forms meanwhile doesn't
    // mix two forms in one request.
    const sentMode = mode.value
    const sentInput = forms[sentMode]
    const usesCaptcha = sentMode !== 'password' || isCaptchaUnused.value
    const requestBody = await createRequestBody(
      sentMode,
      sentInput,
      usesCaptcha ? captcha.value?.key : undefined,
    )
    if (!requestBody) return toast(getErrorMessage(undefined))
    const missingFieldText = getMissingFieldText(sentMode, sentInput)
    if (missingFieldText) return toast(missingFieldText)

    const hasResponse = await (sentMode === 'password' || sentMode === 'sms'
      ? sendLogin(sentMode, requestBody)
      : sendNewPassword(sentMode, requestBody))
    // Without any response the password stays, so the user can simply try again.
    if (!hasResponse) return
    // After a successful registration or reset, `forms` already holds a new empty form, and this
    // clears the one that was sent.
    sentInput.password = ''
    // A registration that got a response has used the captcha, so a password login after it sends
    // no key. A password login itself leaves the flag alone.
    if (sentMode !== 'password') isCaptchaUnused.value = false
  }

  async function sendLogin(loginMode: 'password' | 'sms', requestBody: AccountForm) {
    const reply = await requestLogin(requestBody)
    if (reply?.code === 200) {
      // The login is stored first, so that `onLogin` already runs as the new user.
      const isPersisted = logIn(reply.data)
      onLogin()
      showLoginToast(isPersisted)
    } else if (loginMode === 'password' && reply && reply.code !== 500)
      toast('手机号或密码错误', { duration: 2000 })
    else toast(getErrorMessage(reply))
    // Also true for a refused login: it tells `submit` that the server answered, not that it
    // agreed.
    return !!reply
  }

  async function sendNewPassword(accountMode: 'register' | 'reset', requestBody: AccountForm) {
    const reply = await (accountMode === 'register' ? registerAccount : resetPassword)(requestBody)
    if (reply?.code === 200) {
      forms[accountMode] = createEmptyForm()
      toast(accountMode === 'register' ? '注册成功' : '修改成功', { icon: 'success' })
      // Keeps the other forms' input and the consent, so the user can go on to log in without
      // agreeing again.
      switchForm('password', false)
    } else toast(getErrorMessage(reply))
    return !!reply
  }

  const submitThrottled = throttleTap(async () => {
    isSubmitting.value = true
    // `finally` ends the busy state even if the submit throws; otherwise it would last.
    await submit().finally(() => (isSubmitting.value = false))
  }, 2000)

  async function askForConsent() {
    hasAgreed.value = await confirm({
      title: '平台协议及隐私政策',
      content: '为了更好的保证您的合法权益，请阅读并同意以下协议《平台服务协议》和《平台隐私政策》',
      cancelText: '不同意',
      confirmText: '同意',
    })
    // Agreeing doesn't submit the form. Without this toast, users would wait for the login.
    if (hasAgreed.value) toast(`已同意，请再点一次${mode.value === 'register' ? '注册' : '登录'}`)
  }

  return {
    mode,
    form: computed(() => forms[mode.value]),
    hasAgreed,
    isSubmitting,
    captcha,
    secondsLeft: countdown.secondsLeft,
    isRequestingSms: countdown.isRequesting,
    canSendSms,
    switchForm,
    renewCaptcha,
    sendSmsCode,
    checkPhone,
    // A password reset needs no consent. In the other modes, the first tap without it opens the
    // dialog and sends nothing.
    submit: () =>
      hasAgreed.value || mode.value === 'reset' ? submitThrottled() : void askForConsent(),
  }
}
