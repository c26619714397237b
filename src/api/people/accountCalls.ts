import { noAnswer } from '@/app/messages'
import type { AuthRecord } from '@/store/useUserStore'
import { call, get, post, put, readReply } from '../client/call'
import type { ApiReply } from '../client/request'
import { appConfig } from '../client/serverAddresses'
import { type Method, send } from '../client/transport'

/** What the forms for login, registration and a new password send. */
export interface AccountForm {
  phone: string
  smsCode?: string
  /** The captcha's letters as typed, and its key. */
  imageCode?: string
  imageKey?: string
  /** Encrypted: see `encryptPassword`. */
  password?: string
  /** Names the key that encrypted it. */
  rsaPrivateUUID?: string
  /** Always "1". */
  type?: string
}

/** What the carrier vouches for. */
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
 * A call without the login: nothing is shown and nobody is logged out, the page reads the reply.
 * There is none when the server gave no answer of its own.
 */
const direct = <Data>(address: string, data: object = {}, method: Method = 'GET') =>
  send(address, { method, data })
    .then((answer) => readReply<Data>(answer.data))
    .catch(() => undefined)

/** What to tell the user when such a call has not succeeded. */
export const refusalOf = (reply: ApiReply | undefined) => reply?.msg || noAnswer

const server = appConfig.baseUrl.dev

export async function requestLogin(form: AccountForm | OneTapLogin) {
  const address = `${server}/base/api/phone/login`
  const reply = await direct<AuthRecord | null>(address, form, 'POST')
  // Nobody is logged in by a success that brings no token.
  if (reply?.code === 200 && !reply.data?.token) return undefined
  return reply as ApiReply<AuthRecord> | undefined
}
export const registerAccount = (form: AccountForm) =>
  direct(`${server}/base/api/register/registerUser`, form, 'POST')
/** Replaces a forgotten password. */
export const resetPassword = (form: AccountForm) =>
  direct(`${server}/base/api/phone/forgot`, form, 'PUT')
/** Changes the password of the logged-in user. */
export const changePassword = (form: AccountForm & { confirmPwd: string }) =>
  direct(`${server}/base/api/phone/forgotPassword`, form, 'PUT')
export const getRsaPublicKey = () =>
  direct<RsaKey | null>(`${server}/base/api/register/getRsaPublicKey`)
/** 200: the number has an account. */
export const findAccount = (phone: string) => direct(`${server}/base/api/isRegister`, { phone })
/** Sends an SMS code against the captcha; nothing else of the form goes into the address. */
export const sendSmsCodeForCaptcha = ({ phone, imageCode = '', imageKey = '' }: AccountForm) =>
  direct(`${server}/base/api/register/sendMsgBrenu`, { phone, imageCode, imageKey })
/** Sends an SMS code without a captcha. */
export const sendSmsCode = (phone: string) =>
  direct(`${server}/base/api/register/sendMsg`, { phone })

export interface UserLabels {
  /** Codes joined by ",". */
  userLabel: string
  /** Their texts, likewise. */
  translatedLabel: string | null
  classifyFirstLevelLabel: string
  classifySecondLevelLabel: string
  firstLevelCode: string
  secondLevelCode: string
}

interface Feedback {
  phone: string
  /** Addresses of the uploaded pictures. */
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
/** Cancels the account. */
export const deleteAccount = get('/base/api/cancelAccount', { tells: 'always' })
