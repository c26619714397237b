/*
 * Tests who may see a fund record and who may declare with which products. Three sample users send
 * the requests: one without a part in the match, the owner of the fund and the other party of the
 * match.
 */
import { expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { findFundMatches } from '../data/fundMatches'
import { fundRecords } from '../data/fundsSamples'
import { addFundRoutes } from './fundsFeature'

const platform = await createPlatform([addFundRoutes])
const [uninvolvedUser, farmer, enterprise] = ['1', '2', '3'].map((lastDigit) =>
  personByPhone(`1380000000${lastDigit}`)!,
)

async function sendRequest(person = uninvolvedUser!, url: string, payload?: object) {
  const headers = { authorization: `Bearer ${createToken(person)}` }
  const method = payload ? 'POST' : 'GET'
  return (await platform.inject({ method, url, headers, payload })).json<{ code: number }>()
}

test('a fund record and its owner are visible to the matched party, not to other users', async () => {
  // The fund belongs to the farmer, so the enterprise can see it only through the match.
  const { fund } = findFundMatches(fundRecords).find(
    ({ fund }) => fund.updateUser === farmer!.userId,
  )!
  for (const url of [
    `/portal/api/tFundSocialInfo/mh/getFundInfoFromMh?id=${fund.id}`,
    `/portal/api/mh/tJyglJyzt/getJyztDetail?yhid=${fund.updateUser}`,
  ]) {
    const fundReply = await sendRequest(enterprise, url)
    expect(fundReply).toMatchObject({ code: 200, data: { jyztmc: fund.jyztmc } })
    // The dot makes this a path: it checks for `sfzhm` inside `data`.
    expect(fundReply).not.toHaveProperty('data.sfzhm')
    expect(await sendRequest(uninvolvedUser, url)).toMatchObject({ code: 500, data: null })
  }
})

test("rejects a declaration for another user's products", async () => {
  // Both requests send this same body, and only the sender differs. The farmer's success shows
  // that the body itself is complete.
  const farmerFund = fundRecords.find((one) => one.proIds && one.updateUser === farmer!.userId)!
  const url = '/portal/api/tFundSocialInfo/applyCreate'
  expect(await sendRequest(enterprise, url, farmerFund)).toMatchObject({ code: 500 })
  expect(await sendRequest(farmer, url, farmerFund)).toMatchObject({
    code: 200,
    data: { auditStatus: 'Pending' },
  })
})
