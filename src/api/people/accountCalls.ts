import { networkErrorText } from '@/app/messages'
import type { AuthRecord } from '@/store/useUserStore'
import { call, get, parseReply, post, put } from '../client/call'
import type { ApiReply } from '../client/request'
import { appConfig } from '../client/serverAddresses'
import { type Method, send } from '../client/transport'

/** Data of the forms for login, registration and a new password. */
export interface AccountForm {
  phone: string
  smsCode?: string
  /** Captcha text that the user typed, and the key of the captcha. */
  imageCode?: string
  imageKey?: string
  /** Encrypted: see `encryptPassword`. */
  password?: string
  /** Id of the key that encrypted the password. */
  rsaPrivateUUID?: string
  /** "1", if the form sends it. */
  type?: string
}

/** Login data from the mobile carrier. */
interface OneTapLogin {
  openid: string
  access_token: string
  type: '1'
  app: 'fenvale'
}

interface RsaKey {
  rsaPublicKey?: string
  rsaPrivateUUID?: string
}

/**
 * Sends a request without the login token. Shows no errors and never logs the user out: the page handles the reply.
 * Returns undefined if there is no valid reply from the server.
 */
const sendWithoutLogin = <Data>(url: string, data: object = {}, method: Method = 'GET') =>
  send(url, { method, data })
    .then((response) => parseReply<Data>(response.data))
    .catch(() => undefined)

/** Returns the error message for a failed request. */
export const getErrorMessage = (reply: ApiReply | undefined) => reply?.msg || networkErrorText

const baseUrl = appConfig.baseUrl.dev

export async function requestLogin(form: AccountForm | OneTapLogin) {
  const url = `${baseUrl}/base/api/phone/login`
  const reply = await sendWithoutLogin<AuthRecord | null>(url, form, 'POST')
  // Without a token, the user isn't logged in, even if the server reports success.
  if (reply?.code === 200 && !reply.data?.token) return undefined
  return reply as ApiReply<AuthRecord> | undefined
}
export const registerAccount = (form: AccountForm) =>
  sendWithoutLogin(`${baseUrl}/base/api/register/registerUser`, form, 'POST')
/** Replaces a forgotten password. */
export const resetPassword = (form: AccountForm) =>
  sendWithoutLogin(`${baseUrl}/base/api/phone/forgot`, form, 'PUT')
/** Changes the password of the logged-in user. */
export const changePassword = (form: AccountForm & { confirmPwd: string }) =>
  sendWithoutLogin(`${baseUrl}/base/api/phone/forgotPassword`, form, 'PUT')
export const getRsaPublicKey = () =>
  sendWithoutLogin<RsaKey | null>(`${baseUrl}/base/api/register/getRsaPublicKey`)
/** Code 200: the phone number has an account. */
export const findAccount = (phone: string) =>
  sendWithoutLogin(`${baseUrl}/base/api/isRegister`, { phone })
/** Sends an SMS code if the captcha is correct. The URL must contain no other fields of the form. */
export const sendSmsCodeForCaptcha = ({ phone, imageCode = '', imageKey = '' }: AccountForm) =>
  sendWithoutLogin(`${baseUrl}/base/api/register/sendMsgBrenu`, { phone, imageCode, imageKey })
/** Sends an SMS code without a captcha. */
export const sendSmsCode = (phone: string) =>
  sendWithoutLogin(`${baseUrl}/base/api/register/sendMsg`, { phone })

export interface UserLabels {
  /** Codes joined by ",". */
  userLabel: string
  /** Labels of `userLabel`, joined by ",". */
  translatedLabel: string | null
  classifyFirstLevelLabel: string
  classifySecondLevelLabel: string
  firstLevelCode: string
  secondLevelCode: string
}

interface Feedback {
  phone: string
  /** URLs of the uploaded pictures. */
  photo: string[]
  problemType: string
  suggestion: string
}

export const getUserLabels = (userId: string) =>
  call<UserLabels | null>('/base/api/sys/user/labelInfo', { userId }, 'get')
export const saveUserLabels = put<unknown, UserLabels & { userId: string }>(
  '/base/api/sys/user/editUserLabel',
)
export const addFeedback = post<unknown, Feedback>('/brenu/api/brenuFeedback')
/** Sends the code for cancelling the account to the user's own phone. */
export const sendCancellationCode = get('/base/api/cancelSendMsg')
export const checkCancellationCode = get<unknown, { smsCode: string }>('/base/api/cancelVarifyMsg')
export const deleteAccount = get('/base/api/cancelAccount', { isWrite: true })
