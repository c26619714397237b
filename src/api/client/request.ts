import { networkErrorText, toast } from '@/app/messages'
import { topPage } from '@/app/pageStack'
import { rememberSender } from '@/app/rememberPage'
import { findIds, trackWrite } from '@/app/savedChanges'
import { useUserStore } from '@/store/useUserStore'
import { stripTrailingPunctuation } from '@/utils/stripTrailingPunctuation'
import { askForLogin, hasJustDeclinedLogin } from './askForLogin'
import { appConfig, getAuthorizationHeader } from './serverAddresses'
import { endLogin } from './session'
import { type Method, send } from './transport'

/** Usual body of a JSON reply from the platform's server. */
export interface ApiReply<Data = unknown> {
  /** 200 success, 206 input rejected by the server's checks, 401 login missing or expired, or no permission. */
  code: number
  msg: string
  data: Data
}

/** Returns the reply's code as a number, or NaN if it has none. Some services send the code as a string. */
export const getReplyCode = ({ code }: { code?: unknown }) =>
  typeof code === 'number' || typeof code === 'string' ? Number(code || NaN) : NaN

/** Whether the user must log in. For logged-in users, code 401 means that they have no permission. */
export const requiresLogin = (reply: { code?: number } | undefined) =>
  reply?.code === 401 && !useUserStore().hasLogin

/** A page of a list. Some calls return only a part of these fields. */
export interface Rows<Row> {
  rows: Row[]
  total: number
  /** Number of pages. */
  pages?: number
}

export interface RequestOptions {
  /**
   * Which code shows server errors to the user: `client`, the functions in this folder; `page`, the page with its own
   * message, except for rejected input and an expired login.
   */
  errorPresenter?: 'client' | 'page'
  /**
   * Whether the request changes something on the server; by default, if it isn't a GET. After a write, lists and records
   * on other pages reload, and its errors are also shown after the user has left the page.
   */
  isWrite?: boolean
}

const isWriteMethod = (method: string) => method.toUpperCase() !== 'GET'

interface RequestContext {
  token: string | undefined
  isLoginDeclined?: boolean
  /** The request may contain user input, which the user can correct if the server rejects it. */
  hasUserInput?: boolean
  errorPresenter?: RequestOptions['errorPresenter']
  /** False if the user doesn't need to see the error, for example after leaving the page. */
  canShowError?: boolean
}

/**
 * Call this before sending a request. The returned function checks after the response whether to show an error: for a
 * read, only if the user is still on the same page; for a write, also on other pages, unless its form shows the outcome
 * itself; after a logout, never.
 */
export function createErrorCheck(
  method: string,
  { isWrite = isWriteMethod(method) }: RequestOptions,
) {
  const page = topPage.value
  const locateSender = rememberSender(page)
  return () => {
    const senderState = locateSender()
    return (
      senderState === 'here' || (senderState === 'elsewhere' && isWrite && !page?.reportsOutcome)
    )
  }
}

/**
 * Sends a request with the login token and returns the reply's body, whatever its code. By default, server errors are
 * shown to the user here, and the page only handles their consequences.
 */
export async function request<Reply = ApiReply>(
  path = '',
  data: unknown = {},
  method = 'GET',
  baseKey = '',
  headers: Record<string, string> = {},
  options: RequestOptions = {},
): Promise<Reply> {
  const { errorPresenter = 'client', isWrite = isWriteMethod(method) } = options
  const base = appConfig.requestUrl[baseKey] ?? appConfig.requestUrl.default ?? ''
  const { token } = useUserStore().company_auth_info
  const isLoginDeclined = hasJustDeclinedLogin()
  const shouldShowError = createErrorCheck(method, options)
  const responsePromise = send(base + path, {
    method: method.toUpperCase() as Method,
    data,
    headers: { ...headers, ...getAuthorizationHeader() },
  })
  const { data: body } = await (isWrite
    ? trackWrite(responsePromise, findIds(path, data))
    : responsePromise)
  if (body === '') throw new Error(`${path} answered without a body`)
  handleServerError(body, {
    token,
    isLoginDeclined,
    hasUserInput: isWriteMethod(method),
    errorPresenter,
    canShowError: shouldShowError(),
  })
  return body as Reply
}

/**
 * Shows a server error, and ends an expired login. `token`: the login token of the request. `isLoginDeclined`: the user
 * had just left the login page without logging in, so opening it again would trap the user.
 */
export function handleServerError(
  body: unknown,
  {
    token,
    isLoginDeclined = false,
    hasUserInput = false,
    errorPresenter = 'client',
    canShowError = true,
  }: RequestContext,
) {
  const { msg } = (body ?? {}) as Partial<ApiReply>
  const code = getReplyCode(body ?? {})
  if (!(code > 200)) return
  const isLoginExpired = code === 401 && msg === '用户未登录'
  // The request was sent with an older login, so the reply says nothing about the current one.
  if (isLoginExpired && token !== useUserStore().company_auth_info.token) return
  if (!canShowError && !isLoginExpired) return
  // Shows the toast immediately, so that a toast from the page can replace it.
  if (hasUserInput && code === 206 && msg)
    toast(`${stripTrailingPunctuation(msg)},请修改后提交`, { duration: 2000 })
  else if (errorPresenter !== 'page' || isLoginExpired)
    toast(msg || networkErrorText, { duration: code === 401 ? 2000 : 1500 })
  if (!isLoginExpired) return
  endLogin()
  if (!isLoginDeclined) askForLogin()
}
