/*
 * Serves loan products, their banners and articles, and accepts loan applications. `loanNews` is
 * imported just for its side effects. To apply, a client first requests an SMS code and then posts
 * the form with it; that handler checks the form, finds or creates the account and stores the
 * application. Products and applications live in shared arrays, which the handlers change in
 * place.
 */
import '../data/loanNews'
import { randomUUID } from 'node:crypto'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { checkCaptcha } from '../core/captchaPictures'
import { createReviewer } from '../core/createReviewer'
import { formatTime, now } from '../core/now'
import { createAccount, personByPhone } from '../core/people'
import { type Feature, findUser, readParams } from '../core/platform'
import { createErrorReply, createId, ok, RequestError } from '../core/reply'
import { consumeSmsCode, sendSmsCode } from '../core/smsCodes'
import { articles } from '../data/articles'
import {
  type LoanApplication,
  loanApplications,
  loanProducts,
  type SampleLoanProduct,
} from '../data/loans'
import { isWithinRegion } from '../data/regionsSamples'

/**
 * Each name serves as the id of a banner and as its file name.
 */
const banners = ['terraces-loan', 'orchard-loan', 'village-loan']

const reviewApplication = createReviewer<LoanApplication>({
  pending: { acceptState: '0' },
  approved: { acceptState: '1' },
  rejected: { acceptState: '0' },
})

/** Serves loan products for farmers, and the applications for them. */
export const addLoanRoutes: Feature = (platform) => {
  addResourceRoutes<SampleLoanProduct>(platform, {
    rows: loanProducts,
    list: {
      path: '/portal/api/mh/tJyptJrtj/applist',
      textFilters: ['dkmc'],
      customFilters: { xzqh: (loan, code) => isWithinRegion(loan.xzqh, code) },
      // Moves the lender's fields and the location into `thirdpartyInfo`. The detail route below
      // splits the same record differently, into `row`, `groupConfig` and `location`.
      convertOutput: ({ lender, location, ...loan }) => ({
        ...loan,
        thirdpartyInfo: { ...lender, location },
      }),
    },
  })
  // Throws for a missing or unknown id, so callers can use the result without a check.
  const loanOf = (id?: string) => {
    const loan = loanProducts.find((each) => each.id === id)
    if (!loan) throw new RequestError('本产品暂未开放')
    return loan
  }
  platform.get<{ Params: { id: string } }>(
    '/portal/api/mh/tJyptJrtj/selectById/:id',
    ({ params }) => {
      const { lender, location, ...row } = loanOf(params.id)
      return ok({ row, groupConfig: lender, location })
    },
  )

  platform.get('/portal/api/mh/tImages/showImages', (request) => {
    // Requests for another `wzlx` get an empty list.
    const visibleBanners = readParams(request).wzlx === '22' ? banners : []
    const rows = visibleBanners.map((name) => ({
      id: name,
      imgname: `/images/banners/${name}.jpg`,
    }))
    return ok({ rows, total: rows.length })
  })
  // An unknown id gives a successful reply with null as its data.
  platform.get<{ Params: { id: string } }>('/portal/api/mh/tJyptXwfb/:id', ({ params }) =>
    ok(articles.find(({ id }) => id === params.id) ?? null),
  )

  platform.post('/base/api/register/sendMsgAliMoveOne', (request) => {
    const { phone = '', imageKey, imageCode } = readParams(request)
    // The result is not used, so a wrong captcha has to stop the request by throwing. The check
    // comes first so that no message is sent in that case.
    checkCaptcha(imageKey, imageCode)
    sendSmsCode(phone)
    return ok(null, '验证码已发送')
  })

  addResourceRoutes<LoanApplication>(platform, {
    rows: loanApplications,
    list: {
      path: '/portal/api/tJyptJrtjSq/mh/pageByCondition',
      // Returns an empty list to guests instead of a login error.
      isListed: ({ userId }, person) => userId === person?.userId,
      textFilters: ['dkmc'],
      exactFilters: ['acceptState'],
    },
  })
  // Needs no login: the SMS code proves the phone number.
  platform.post('/portal/api/tJyptJrtjSq', (request) => {
    const form = readParams(request)
    const { userPhone = '', firmName = '', userName = '' } = form
    if (!firmName || !userName) throw new RequestError('请填写企业名称和姓名')
    const loan = loanOf(form.pid)
    checkCaptcha(form.imageKey, form.imageCode)
    // A logged-in user counts before the owner of the phone number. For a guest with a new number
    // this is undefined, which matches no stored application.
    const person = findUser(request) ?? personByPhone(userPhone)
    const isSameApplication = ({ userId, pid }: LoanApplication) =>
      userId === person?.userId && pid === loan.id
    // Runs before the SMS code is consumed, so a repeated application is refused without using up
    // a code.
    if (loanApplications.some(isSameApplication))
      return createErrorReply('您已申请过该产品，请勿重复申请。', 202)
    // Must come before the account is created. Otherwise a wrong code would leave an account for
    // an unproven number.
    consumeSmsCode(userPhone, form.smsCode)

    // A number that already has an account keeps it. The application goes to the logged-in user if
    // there is one, else to this account.
    const account = personByPhone(userPhone) ?? createAccount(userPhone, randomUUID())
    const application: LoanApplication = {
      id: createId(),
      userId: (person ?? account).userId,
      pid: loan.id,
      dkmc: loan.dkmc,
      groupName: loan.lender.groupName,
      jrsqId: `DK${now().format('YYYYMMDDHHmmssSSS')}`,
      sqTime: formatTime(),
      lyqd: '1',
      jyztmc: firmName,
      lxdh: userPhone,
      acceptState: '0',
    }
    // Puts the newest application first.
    loanApplications.unshift(application)
    loan.applyNums++
    // Receives the stored object itself, so changes to it show up in the applicant's list.
    reviewApplication(application)
    return ok(null, '申请成功')
  })
}
