import { reactive, ref, shallowRef } from 'vue'
import { getOwnUserId } from '@/api/client/callsWithLogin'
import {
  applyForLoan,
  findApplicantAccount,
  getOwnLoanApplications,
  sendLoanSmsCode,
} from '@/api/money/ruralFinanceCalls'
import { loadCaptcha } from '@/api/people/loadCaptcha'
import { confirm, toast } from '@/app/messages'
import { createRefusal, savedOutcome } from '@/app/outcome'
import { usePage } from '@/app/pageHooks'
import { rememberPage } from '@/app/rememberPage'
import { useSubmit } from '@/app/useSubmit'
import {
  type ApplicationForm,
  getApplicationError,
  getSmsRequestError,
} from './loanApplicationChecks'

const registrationText =
  '该手机号暂未注册，确认后将自动注册账号，并申请该金融贷款服务。注册成功后可以使用手机号登录平台并查看申请进度。'

const showShortToast = (text: string) => toast(text, { duration: 2000 })

/**
 * State and actions of the form to apply for a loan. The applicant needs no account: an SMS code verifies the phone
 * number.
 */
export function useLoanApplication(pid: string) {
  const isStillHere = rememberPage(usePage())
  const form = reactive<ApplicationForm>({
    firmName: '',
    userName: '',
    userPhone: '',
    imageCode: '',
    smsCode: '',
    imageKey: '',
    lxdh: '',
    phone: '',
  })
  const hasAgreed = ref(false)
  const hasUnsentInput = ref(false)
  const captchaPicture = shallowRef('')

  async function showCaptcha() {
    const captcha = await loadCaptcha()
    // No toast if the user has left the page.
    if (!captcha) return isStillHere() ? showShortToast('获取验证码失败') : undefined
    captchaPicture.value = captcha.picture
    form.imageKey = captcha.key
    // Clears the code of the old picture, which the user may have typed meanwhile.
    form.imageCode = ''
  }

  function renewCaptcha() {
    form.imageCode = ''
    return showCaptcha()
  }

  function getSmsError() {
    const refusal = getSmsRequestError(form)
    if (refusal || form.imageKey) return refusal
    void renewCaptcha()
    return '请刷新图形验证码'
  }

  async function requestSmsCode() {
    const { userPhone: phone, imageKey, imageCode } = form
    const reply = await sendLoanSmsCode({ phone, imageKey, imageCode }).catch(() => undefined)
    if (reply?.code === 200) form.lxdh = form.phone = true
    else void renewCaptcha()
    return reply
  }

  async function send() {
    const [account, existingKeys] = await Promise.all([
      findApplicantAccount(form.userPhone).catch(() => undefined),
      loadApplicationKeys().catch(() => undefined),
    ])
    earlierKeys = existingKeys
    if (!account) return createRefusal('申请没有发送成功，请重试')
    const isUnregistered = account.code === 500
    if (account.code !== 200 && !isUnregistered)
      return createRefusal(account.msg || '检查用户状态失败')
    // Doesn't ask whether to register if the user has left the page.
    if (isUnregistered && !isStillHere()) return createRefusal('该手机号暂未注册。')
    if (isUnregistered && !(await confirmRegistration()))
      return createRefusal('', { isShown: true })

    const reply = await applyForLoan({ ...form, userId: getOwnUserId() || undefined, pid })
    if (reply.code === 200) return savedOutcome
    if (reply.code !== 202 || isUnregistered) return createRefusal(reply.msg || '申请失败')
    hasUnsentInput.value = false
    if (!isStillHere()) return createRefusal(reply.msg)
    await confirm({
      title: '申请提示',
      content: `${reply.msg}您可以前往个人中心查看申请`,
      confirmText: '我知道了',
      singleButton: true,
    })
    return createRefusal('', { isShown: true })
  }

  function clearForm() {
    hasUnsentInput.value = false
    form.smsCode = ''
    hasAgreed.value = false
    void renewCaptcha()
  }

  /** Returns keys that identify the user's latest applications for this product; undefined if they are unknown. */
  async function loadApplicationKeys() {
    if (!getOwnUserId()) return undefined
    const { code, data } = await getOwnLoanApplications({ dkmc: '', pageNum: 1, pageSize: 20 })
    if (code !== 200 || !data) return undefined
    const productApplications = data.rows.filter((application) => String(application.pid) === pid)
    return productApplications.map(({ jrsqId, sqTime }) => `${jrsqId} ${sqTime}`)
  }

  /** Keys from before the application was sent. After a lost response, a new key proves that it was stored. */
  let earlierKeys: string[] | undefined
  async function wasStored() {
    const previousKeys = earlierKeys
    if (!previousKeys) return undefined
    return (await loadApplicationKeys())?.some((key) => !previousKeys.includes(key))
  }

  const { sending: isSending, submit } = useSubmit(send, () => ({
    name: '贷款申请',
    clearForm,
    onSuccess: () => toast('申请成功，可在“农村金融-我的”里查看', { icon: 'success' }),
    lostResponse: {
      wasStored,
      retryText: '申请没有提交成功，请重试',
      unknownText: '申请可能已经提交成功。请先登录，在“农村金融-我的”里查看，以免重复申请。',
    },
  }))

  function apply() {
    const error = getApplicationError(form, hasAgreed.value)
    return error ? showShortToast(error) : submit()
  }

  return {
    form,
    hasAgreed,
    hasUnsentInput,
    isSending,
    captchaPicture,
    showCaptcha,
    renewCaptcha,
    getSmsError,
    requestSmsCode,
    apply,
  }
}

const confirmRegistration = () =>
  confirm({ title: '用户注册', content: registrationText, confirmText: '确定', cancelText: '取消' })
