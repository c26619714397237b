/*
 * Follows one loan application from a phone number without an account. A wrong code must leave
 * nothing behind, the right one creates the account and the application, and a repeat is refused.
 * The steps build on each other's stored data, so their order matters.
 */
import { expect, test, vi } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { loanProducts } from '../data/loans'
import { addLoanRoutes } from './loansFeature'

// Vitest moves this call above the imports, so the routes get the mocks and no captcha has to be
// solved.
vi.mock('../core/captchaPictures', () => ({ checkCaptcha: vi.fn(), createCaptcha: vi.fn() }))

test('a loan application from a new phone number creates an account; no other user sees the application', async () => {
  // Keeps the output quiet and records it, as the SMS code is read from the log below.
  const log = vi.spyOn(console, 'log').mockReturnValue()
  const platform = await createPlatform([addLoanRoutes])
  const userPhone = '13900004321'
  const apply = async (smsCode?: string) => {
    const payload = {
      pid: loanProducts[0]!.id,
      firmName: '望春家庭农场',
      userName: '田望春',
      userPhone,
      smsCode,
    }
    return (
      await platform.inject({ method: 'POST', url: '/portal/api/tJyptJrtjSq', payload })
    ).json<object>()
  }
  const listApplicantPhones = async (phone?: string) => {
    const person = phone === undefined ? undefined : personByPhone(phone)
    const headers = person && { authorization: `Bearer ${createToken(person)}` }
    // Names the applicant in each query, whoever asks. The other user and the guest must still not
    // see the application, as the server goes by the token.
    const url = `/portal/api/tJyptJrtjSq/mh/pageByCondition?loginUserid=${personByPhone(userPhone)?.userId}`
    const reply = await platform.inject({ url, headers })
    return reply.json<{ data: { rows: { lxdh: string }[] } }>().data.rows.map(({ lxdh }) => lxdh)
  }

  expect(await apply('000000')).toMatchObject({ code: 500, msg: '短信验证码错误' })
  // The code must be checked before the account is created.
  expect(personByPhone(userPhone)).toBeUndefined()

  const url = `/base/api/register/sendMsgAliMoveOne?phone=${userPhone}`
  await platform.inject({ method: 'POST', url, payload: {} })
  const code = /验证码 (\d{6})/.exec(String(log.mock.lastCall))?.[1]
  expect(await apply(code)).toMatchObject({ code: 200 })
  // The code is already used up, yet the reply is 202, because duplicates are detected before the
  // code is checked.
  expect(await apply(code)).toMatchObject({ code: 202 })

  expect(await listApplicantPhones(userPhone)).toEqual([userPhone])
  expect(await listApplicantPhones('13800000001')).not.toContain(userPhone)
  expect(await listApplicantPhones()).toEqual([])
})
