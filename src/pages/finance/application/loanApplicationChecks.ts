import type { LoanApplication } from '@/api/money/ruralFinanceCalls'
import { isMobilePhone } from '@/utils/phoneNumber'

export type ApplicationForm = Omit<LoanApplication, 'pid' | 'userId'>

function getCaptchaError({ imageCode }: ApplicationForm) {
  if (!imageCode) return '请输入图形验证码'
  if (!/^\d{4}$/.test(imageCode)) return '图形验证码必须为4位数字'
  return undefined
}

/** Returns the first input error that prevents the request for an SMS code. */
export function getSmsRequestError(form: ApplicationForm) {
  if (!form.userPhone) return '请输入手机号'
  if (!isMobilePhone(form.userPhone)) return '请输入正确的手机号'
  return getCaptchaError(form)
}

/** Returns the first error that prevents the application from being sent. */
export function getApplicationError(form: ApplicationForm, hasAgreed: boolean) {
  const { firmName, userName, userPhone, smsCode } = form
  if (!hasAgreed) return '请先同意《平台服务协议》和《平台隐私政策》'
  if (!firmName.trim()) return '请输入企业名称'
  if (!userName.trim()) return '请输入姓名'
  if (!userPhone) return '请输入手机号'
  if (userPhone.length !== 11) return '手机号必须为11位数字'
  if (!isMobilePhone(userPhone)) return '请输入正确的手机号'
  const captchaError = getCaptchaError(form)
  if (captchaError) return captchaError
  if (!smsCode) return '请输入短信验证码'
  if (!/^\d{6}$/.test(smsCode)) return '短信验证码必须为6位数字'
  return undefined
}
