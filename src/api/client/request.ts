import { networkErrorText, toast } from '@/app/messages'
import { topPage } from '@/app/pageStack'
import { rememberSender } from '@/app/rememberPage'
import { useUserStore } from '@/store/useUserStore'
import { withoutTrailingPunctuation } from '@/utils/withoutTrailingPunctuation'
import { askForLogin, loginJustDeclined } from './askForLogin'
import { appConfig, authorization } from './serverAddresses'
import { endLogin } from './session'
import { type Method, send } from './transport'

/** The body of every reply of the platform's server. */
export interface ApiReply<Data = unknown> {
  /** 200 success, 206 input rejected by the server's checks, 401 login missing or expired. */
  code: number
  msg: string
  data: Data
}

/** Returns the reply's code as a number, or NaN if it has none. Some services send the code as a string. */
export const replyCode = ({ code }: { code?: unknown }) =>
  typeof code === 'number' || typeof code === 'string' ? Number(code || NaN) : NaN

/** A page of a list. Not every resource sends all of these members. */
export interface Rows<Row> {
  rows: Row[]
  total: number
  /** Number of pages. */
  pages?: number
}

/**
 * The part that shows a server error to the user: the client, or the page, if it has its own message. `always` is for a
 * GET that stores something: the client then shows the error even if the user has left the page.
 */
export type ErrorPresenter = 'client' | 'page' | 'always'

interface RequestContext {
  token: string | undefined
  loginDeclined?: boolean
  /** The request contains user input, which the user can correct if the server rejects it. */
  hasUserInput?: boolean
  errorPresenter?: ErrorPresenter
  /** False if the user needn't see an error. */
  showError?: boolean
}

/**
 * Called before a request. Returns a function that checks afterwards whether to show an error: for a read, only while
 * its page is open; for a write, on any page, unless its form shows the outcome itself.
 */
export function createErrorCheck(method: string, tells?: ErrorPresenter) {
  const page = topPage.value
  const locateSender = rememberSender(page)
  const isWrite = method.toUpperCase() !== 'GET' || tells === 'always'
  return () => {
    const senderState = locateSender()
    return (
      senderState === 'here' || (senderState === 'elsewhere' && isWrite && !page?.reportsOutcome)
    )
  }
}

/**
 * Sends a request with the login token and returns the reply's body, whatever its code. Server errors are shown to the
 * user here; the page only handles their consequences.
 */
export async function request<Reply = ApiReply>(
  path = '',
  data: unknown = {},
  method = 'GET',
  baseKey = '',
  headers: Record<string, string> = {},
  errorPresenter: ErrorPresenter = 'client',
): Promise<Reply> {
  const base = appConfig.requestUrl[baseKey] ?? appConfig.requestUrl.default ?? ''
  const { token } = useUserStore().company_auth_info
  const loginDeclined = loginJustDeclined()
  const shouldShowError = createErrorCheck(method, errorPresenter)
  const { data: body } = await send(base + path, {
    method: method.toUpperCase() as Method,
    data,
    headers: { ...headers, ...authorization() },
  })
  if (body === '') throw new Error(`${path} answered without a body`)
  const hasUserInput = method.toUpperCase() !== 'GET'
  handleServerError(body, {
    token,
    loginDeclined,
    hasUserInput,
    errorPresenter,
    showError: shouldShowError(),
  })
  return body as Reply
}

/**
 * Shows a server error, and ends an expired login. `token`: the login of the request. `loginDeclined`: a page sent it
 * when the user left the login page, so reopening the login page would trap the user.
 */
export function handleServerError(
  body: unknown,
  {
    token,
    loginDeclined = false,
    hasUserInput = false,
    errorPresenter = 'client',
    showError = true,
  }: RequestContext,
) {
  const { msg } = (body ?? {}) as Partial<ApiReply>
  const code = replyCode(body ?? {})
  if (!(code > 200)) return
  const isLoginExpired = code === 401 && msg === '用户未登录'
  // The request was sent with an older login, so the reply says nothing about the current one.
  if (isLoginExpired && token !== useUserStore().company_auth_info.token) return
  if (!showError && !isLoginExpired) return
  // Shown immediately, so that a toast from the page can replace it.
  if (hasUserInput && code === 206 && msg)
    toast(`${withoutTrailingPunctuation(msg)},请修改后提交`, { duration: 2000 })
  else if (errorPresenter !== 'page' || isLoginExpired)
    toast(msg || networkErrorText, { duration: code === 401 ? 2000 : 1500 })
  if (!isLoginExpired) return
  endLogin()
  if (!loginDeclined) askForLogin()
}
