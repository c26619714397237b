import { call, get, getById, post } from '../client/call'
import { getOwnUserId, hasNoRows, withRequiredLogin } from '../client/callsWithLogin'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'
import { withQuery } from '../client/transport'
import type { Banner } from '../trading/tradingPortalCalls'

/** Some fields arrive as strings or as numbers, and any of them may be missing. */
type TextOrNumber = string | number | null

interface Lender {
  groupName?: string | null
  /** File name of the lender's logo. */
  groupLogo?: string | null
}

export interface LoanProduct {
  id: string
  /** Name. */
  dkmc?: string | null
  /** Lowest interest rate and highest amount, as displayed. */
  zdnll?: TextOrNumber
  zgdked?: TextOrNumber
  /** Codes joined by ",". */
  tag?: TextOrNumber
  /** Number of applicants. */
  applyNums?: TextOrNumber
  /** Rich text. */
  introduction?: string | null
  /** `location`: region of the lender's branch. */
  thirdpartyInfo?: (Lender & { location?: string | null }) | null
}

export interface LoanDetail {
  row?: LoanProduct | null
  /** `introduce`: the lender's description. */
  groupConfig?: (Lender & { introduce?: string | null }) | null
  location?: string | null
}

export interface LoanApplication {
  firmName: string
  userName: string
  userPhone: string
  /** Captcha text that the user typed, and the key of the captcha. */
  imageCode: string
  imageKey: string
  smsCode: string
  /** Missing if the user is logged out. */
  userId?: string
  /** True after an SMS code was sent. Despite their names, these fields don't contain the phone number. */
  lxdh: '' | true
  phone: '' | true
  /** Id of the loan product. */
  pid: string
}

/** An application in the applicant's own list. */
export interface SentApplication {
  /** Id and name of the loan product. */
  pid: string
  dkmc?: string | null
  groupName?: string | null
  /** Application number. */
  jrsqId?: string | null
  sqTime?: string | null
  /** Who applied: "1" the customer, otherwise the lender. */
  lyqd?: TextOrNumber
  /** Name of the applicant, or of the applicant's business entity. */
  jyztmc?: string | null
  lxdh?: string | null
  /** "1": accepted. */
  acceptState?: TextOrNumber
}

export interface LoanNews {
  id: string
  /** Title. */
  bt?: string | null
  /** File name of the cover. */
  fm?: string | null
  /** Publisher. */
  fbr?: string | null
  /** Number of views. */
  llcs?: TextOrNumber
  createTime?: string | null
  releasetime?: string | null
  /** Article text as rich text; some articles have it in `content`. */
  nr?: string | null
  content?: string | null
  /** File names of up to three attachments. */
  memo1?: string | null
  memo2?: string | null
  memo3?: string | null
}

/** `xzqh`: code of a region; `dkmc`: a part of the name. */
export const getLoanProducts = get<
  Partial<Rows<LoanProduct>> | null,
  Page & { xzqh?: string; dkmc?: string }
>('/portal/api/mh/tJyptJrtj/applist')
export const getLoanProduct = getById<LoanDetail | null>('/portal/api/mh/tJyptJrtj/selectById/')

/** Filter for the pictures and articles of the finance pages. */
const financeFilter = { wzlx: 22 }

const getImages = get<Partial<Rows<Banner>> | null, Page & { type: string; wzlx: number }>(
  '/portal/api/mh/tImages/showImages',
)
export const getFinanceBanners = () =>
  getImages({ pageNum: 1, pageSize: 4, type: '4-3', ...financeFilter })

type NewsSearch = Page & { title?: string; search?: string }
const getNews = get<
  Partial<Rows<LoanNews>> | null,
  NewsSearch & { code: string; isshow: number; wzlx: number }
>('/portal/api/mh/tJyptXwfb/mh/list')
export const getFinanceNews = (search: NewsSearch) =>
  getNews({ ...search, code: '', isshow: 1, ...financeFilter })
export const getFinanceArticle = getById<LoanNews | null>('/portal/api/mh/tJyptXwfb/')

const getOwnApplications = withRequiredLogin(
  get<Rows<SentApplication>, Page & { dkmc: string; acceptState?: string; loginUserid?: string }>(
    '/portal/api/tJyptJrtjSq/mh/pageByCondition',
  ),
  hasNoRows,
)
/** `acceptState`: "0" waiting, "1" accepted; omitted: all. */
export const getOwnLoanApplications = (search: Page & { dkmc: string; acceptState?: string }) =>
  getOwnApplications({ ...search, loginUserid: getOwnUserId() || undefined })

/** Sends an SMS code. The captcha must be correct. */
export const sendLoanSmsCode = (captchaInput: {
  phone: string
  imageKey: string
  imageCode: string
}) =>
  call<unknown>(
    withQuery('/base/api/register/sendMsgAliMoveOne', { type: 'auth', ...captchaInput }),
    {},
    'post',
    { isWrite: false },
  )
/** Code 200: the phone number has an account; code 500: it has none. */
export const findApplicantAccount = (phone: string) =>
  call<unknown>(withQuery('/base/api/isRegister', { phone }), {}, 'get', { errorPresenter: 'page' })
/** Code 202: rejected, usually because the user has already applied for this product; see `msg`. */
export const applyForLoan = post<unknown, LoanApplication>('/portal/api/tJyptJrtjSq', {
  errorPresenter: 'page',
})
