import { reactive, ref, shallowRef } from 'vue'
import { ownUserId } from '@/api/client/whoAsks'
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

const showToast = (text: string) => toast(text, { duration: 2000 })

/**
 * State of a loan application. The applicant's phone number is verified by a captcha and an SMS code, with or without
 * an account.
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
    userId: ownUserId() || undefined,
    lxdh: '',
    phone: '',
  })
  const agreed = ref(false)
  /** Whether the form contains input that has not been submitted yet. */
  const unsent = ref(false)
  const picture = shallowRef('')

  async function showCaptcha() {
    const captcha = await loadCaptcha()
    // No toast if the user has left the page.
    if (!captcha) return isStillHere() ? showToast('获取验证码失败') : undefined
    picture.value = captcha.picture
    form.imageKey = captcha.key
    // Clears a code that the user typed from the old picture.
    form.imageCode = ''
  }

  function renewCaptcha() {
    form.imageCode = ''
    return showCaptcha()
  }

  function smsIsRefused() {
    const refusal = getSmsRequestError(form)
    if (refusal || form.imageKey) return refusal
    void renewCaptcha()
    return '请刷新图形验证码'
  }

  async function askForSms() {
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
    const isNew = account.code === 500
    if (account.code !== 200 && !isNew) return createRefusal(account.msg || '检查用户状态失败')
    // No dialog if the user has left the page.
    if (isNew && !isStillHere()) return createRefusal('该手机号暂未注册。')
    if (isNew && !(await confirmRegistration())) return createRefusal('', { isShown: true })

    const reply = await applyForLoan({ ...form, pid })
    if (reply.code === 200) return savedOutcome
    if (reply.code !== 202 || isNew) return createRefusal(reply.msg || '申请失败')
    unsent.value = false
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
    unsent.value = false
    form.smsCode = ''
    agreed.value = false
    void renewCaptcha()
  }

  /** Returns keys of the user's latest applications for this product; undefined without a login. */
  async function loadApplicationKeys() {
    if (!form.userId) return undefined
    const { code, data } = await getOwnLoanApplications({ dkmc: '', pageNum: 1, pageSize: 20 })
    if (code !== 200 || !data) return undefined
    const productApplications = data.rows.filter((sent) => String(sent.pid) === pid)
    return productApplications.map(({ jrsqId, sqTime }) => `${jrsqId} ${sqTime}`)
  }

  /** Keys of earlier applications. After a lost response, a new key proves that this one was stored. */
  let earlierKeys: string[] | undefined
  async function wasStored() {
    const knownKeys = earlierKeys
    if (!knownKeys) return undefined
    return (await loadApplicationKeys())?.some((sent) => !knownKeys.includes(sent))
  }

  const { sending: busy, submit } = useSubmit(send, () => ({
    name: '贷款申请',
    clearForm,
    onSuccess: () => toast('申请成功，可在“农村金融-我的”里查看', { icon: 'success' }),
    lostResponse: {
      wasStored,
      failText: '申请没有提交成功，请重试',
      unknownText: '申请可能已经提交成功。请先登录，在“农村金融-我的”里查看，以免重复申请。',
    },
  }))

  function apply() {
    const error = getApplicationError(form, agreed.value)
    return error ? showToast(error) : submit()
  }

  return {
    form,
    agreed,
    unsent,
    busy,
    picture,
    showCaptcha,
    renewCaptcha,
    smsIsRefused,
    askForSms,
    apply,
  }
}

const confirmRegistration = () =>
  confirm({ title: '用户注册', content: registrationText, confirmText: '确定', cancelText: '取消' })
