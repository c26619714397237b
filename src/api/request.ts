import { currentToast, noAnswer, questionsAsked, toast } from '@/app/messages'
import { useUserStore } from '@/store/user'
import { appConfig, authorization } from './config'
import { askForLogin, loginJustDeclined } from './loginPage'
import { logOut } from './session'
import { type Method, send } from './transport'

/** The body of every reply of the platform's server. */
export interface ApiReply<Data = unknown> {
  /** 200 success, 206 input rejected by the server's checks, 401 login missing or expired. */
  code: number
  msg: string
  data: Data
}

/** A page of a list. Which of the members a resource sends differs. */
export interface Rows<Row> {
  rows: Row[]
  total: number
  /** Number of pages. */
  pages?: number
}

/**
 * Sends one call with the login token and gives the reply's body, whatever its code.
 * Failures that the server tells are shown to the user here; the page decides what they mean for it.
 */
export async function request<Reply = ApiReply>(
  path = '',
  data: unknown = {},
  method = 'GET',
  baseKey = '',
  headers: Record<string, string> = {},
): Promise<Reply> {
  const base = appConfig.requestUrl[baseKey] ?? appConfig.requestUrl.default ?? ''
  const { token } = useUserStore().company_auth_info
  const unasked = loginJustDeclined()
  const { data: body } = await send(base + path, {
    method: method.toUpperCase() as Method,
    data,
    headers: { ...headers, ...authorization() },
  })
  if (body === '') throw new Error(`${path} answered without a body`)
  tellFailure(body, token, unasked)
  return body as Reply
}

/**
 * `token`: the login that the call was sent with. `unasked`: a page sent it by itself when the user came
 * back to it from the login page; leading him there again would hold him captive.
 */
export function tellFailure(body: unknown, token: string | undefined, unasked = false) {
  const { code, msg } = (body ?? {}) as Partial<ApiReply>
  if (typeof code !== 'number' || code <= 200) return
  const loginGone = code === 401 && msg === '用户未登录'
  // The answer to a login that has ended since says nothing about the present one.
  if (loginGone && token !== useUserStore().company_auth_info.token) return
  const questions = questionsAsked()
  setTimeout(() => {
    // Pages that add what to do, as "…,请修改后提交", have said it already.
    if (msg && currentToast.value?.text.includes(msg)) return
    // So has a page that made a question of the failure. Over its words, or over what a quick answer has
    // brought about by now, the message would only confuse.
    if (questionsAsked() > questions) return
    toast(msg || noAnswer, { duration: code === 401 ? 2000 : 1500 })
  }, 500)
  if (!loginGone) return
  logOut()
  if (!unasked) askForLogin()
}
