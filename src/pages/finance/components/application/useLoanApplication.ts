import { reactive, ref, shallowRef } from 'vue'
import { loadCaptcha } from '@/api/captcha'
import { appConfig } from '@/api/config'
import { isRegister, savejrfwsq, sendSms } from '@/api/ruralFinance'
import { confirm, toast } from '@/app/messages'
import { usePage } from '@/app/page'
import { topPage } from '@/app/pageStack'
import { type ApplicationForm, applicationRefusal, smsRefusal } from './applicationChecks'
import { useCountdown } from './useCountdown'

const registration =
  '该手机号暂未注册，确认后将自动注册账号，并申请该金融贷款服务。注册成功后可以使用手机号登录平台并查看申请进度。'

const say = (text: string) => toast(text, { duration: 2000 })

/** An application for a loan: the phone is proved by a captcha and an SMS code, with or without an account. */
export function useLoanApplication(pid: string) {
  const page = usePage()
  const form = reactive<ApplicationForm>({
    firmName: '',
    userName: '',
    userPhone: '',
    imageCode: '',
    smsCode: '',
    imageKey: '',
    userId: appConfig.loginUserId() || undefined,
    lxdh: '',
    phone: '',
  })
  const agreed = ref(false)
  /** From the tap to the last answer: nobody applies twice. */
  const busy = ref(false)
  const asking = ref(false)
  const picture = shallowRef('')
  const { left, start } = useCountdown(60)

  async function showCaptcha() {
    const captcha = await loadCaptcha()
    if (!captcha) return say('获取验证码失败')
    picture.value = captcha.picture
    form.imageKey = captcha.key
    // What a quick reader has typed meanwhile stood in the picture before.
    form.imageCode = ''
  }

  function renewCaptcha() {
    form.imageCode = ''
    return showCaptcha()
  }

  async function askForSms() {
    if (left.value || asking.value) return
    const refusal = smsRefusal(form)
    if (refusal) return say(refusal)
    if (!form.imageKey) {
      say('请刷新图形验证码')
      return renewCaptcha()
    }
    asking.value = true
    const { userPhone: phone, imageKey, imageCode } = form
    const reply = await sendSms({ phone, imageKey, imageCode }).catch(() => undefined)
    asking.value = false
    if (reply?.code !== 200) {
      say(reply?.msg || '发送失败，请重试')
      return renewCaptcha()
    }
    toast('验证码已发送', { icon: 'success' })
    form.lxdh = form.phone = true
    start()
  }

  async function apply() {
    const refusal = applicationRefusal(form, agreed.value)
    if (refusal) return say(refusal)
    if (busy.value) return
    busy.value = true
    try {
      await send()
    } catch (cause) {
      console.warn(cause)
      say('申请失败，请重试')
    } finally {
      busy.value = false
    }
  }

  async function send() {
    const { code, msg } = await isRegister(form.userPhone)
    // Whoever has left meanwhile applies for nothing.
    if (topPage.value !== page) return
    if (code !== 200 && code !== 500) return say(msg || '检查用户状态失败')
    const isNew = code === 500
    if (isNew && !(await agreesToRegister())) return

    const reply = await savejrfwsq({ ...form, pid })
    if (reply.code === 200) {
      toast('申请成功', { icon: 'success' })
      form.smsCode = ''
      agreed.value = false
      await renewCaptcha()
    } else if (reply.code === 202 && !isNew) {
      await confirm({
        title: '申请提示',
        content: `${reply.msg}您可以前往个人中心查看申请`,
        confirmText: '我知道了',
        single: true,
      })
    } else say(reply.msg || '申请失败')
  }

  return { form, agreed, busy, asking, picture, left, showCaptcha, renewCaptcha, askForSms, apply }
}

const agreesToRegister = () =>
  confirm({ title: '用户注册', content: registration, confirmText: '确定', cancelText: '取消' })
