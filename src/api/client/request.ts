import { noAnswer, toast } from '@/app/messages'
import { topPage } from '@/app/pageStack'
import { rememberSender } from '@/app/rememberPage'
import { useUserStore } from '@/store/useUserStore'
import { withoutStop } from '@/utils/withoutStop'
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

/** Its code as a number, which some services write as text; NaN where there is none. */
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
 * Who tells the user of a refusal: the client, or the page, where it has words of its own. `always` is for a GET that
 * stores something: the client tells it even when the user has left the page.
 */
export type Teller = 'client' | 'page' | 'always'

interface Sent {
  token: string | undefined
  unasked?: boolean
  /** The call carried what the user typed, so he can correct what the server's checks reject. */
  typed?: boolean
  tells?: Teller
  /** False when nobody needs to hear of a failure. */
  isHeard?: boolean
}

/**
 * Called before a request; the function that it returns tells whether the user should hear of a failure. A look-up no
 * longer matters once its page is gone. A save matters everywhere, unless its form tells the outcome itself.
 */
export function rememberAsker(method: string, tells?: Teller) {
  const page = topPage.value
  const sender = rememberSender(page)
  const stores = method.toUpperCase() !== 'GET' || tells === 'always'
  return () => {
    const where = sender()
    return where === 'here' || (where === 'elsewhere' && stores && !page?.tellsOutcome)
  }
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
  tells: Teller = 'client',
): Promise<Reply> {
  const base = appConfig.requestUrl[baseKey] ?? appConfig.requestUrl.default ?? ''
  const { token } = useUserStore().company_auth_info
  const unasked = loginJustDeclined()
  const isHeard = rememberAsker(method, tells)
  const { data: body } = await send(base + path, {
    method: method.toUpperCase() as Method,
    data,
    headers: { ...headers, ...authorization() },
  })
  if (body === '') throw new Error(`${path} answered without a body`)
  const typed = method.toUpperCase() !== 'GET'
  tellRefusal(body, { token, unasked, typed, tells, isHeard: isHeard() })
  return body as Reply
}

/**
 * `token`: the login that the call was sent with. `unasked`: a page sent it by itself when the user came back from
 * the login page; if that led him there again, he could never leave.
 */
export function tellRefusal(
  body: unknown,
  { token, unasked = false, typed = false, tells = 'client', isHeard = true }: Sent,
) {
  const { msg } = (body ?? {}) as Partial<ApiReply>
  const code = replyCode(body ?? {})
  if (!(code > 200)) return
  const loginGone = code === 401 && msg === '用户未登录'
  // The call was sent with an older login: its answer says nothing about the present one.
  if (loginGone && token !== useUserStore().company_auth_info.token) return
  if (!isHeard && !loginGone) return
  // Shown at once, so that a message of the page's own can replace it.
  if (typed && code === 206 && msg) toast(`${withoutStop(msg)},请修改后提交`, { duration: 2000 })
  else if (tells !== 'page' || loginGone)
    toast(msg || noAnswer, { duration: code === 401 ? 2000 : 1500 })
  if (!loginGone) return
  endLogin()
  if (!unasked) askForLogin()
}
