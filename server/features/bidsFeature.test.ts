import { beforeAll, expect, test } from 'vitest'
import { newToken, people, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { biddings, registrations, type SampleRegistration } from '../data/biddings'
import { dealNotice } from '../data/dealNotices'
import { bidsIn, winnerOf } from '../data/tradingRows'
import { placeBid, refusalOf } from './auction'
import { biddingRegistrations } from './biddingRegistrationsFeature'
import { bidsOnProjects } from './bidsFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([bidsOnProjects, biddingRegistrations])
  await platform.ready()
})

const farmer = personByPhone('13800000002')!
const rival = personByPhone('13800000003')!
const headers = { authorization: `Bearer ${newToken(farmer)}` }

test('nobody reads, signs or bids for another', async () => {
  const foreign = registrations.find(({ userid }) => userid === rival.userId)!
  const fees = `/portal/api/tJyglLrfsq/getFyInfo?jpid=${foreign.jpid}&bmrid=${foreign.id}`
  expect((await platform.inject({ url: fees, headers })).json()).toMatchObject({ data: null })

  const won = biddings.find((bidding) => winnerOf(bidding) && winnerOf(bidding) !== farmer.userId)!
  const payload = { jpid: won.jpid, cjqrs: 'signature.png', isCjqrs: '1' }
  const url = '/portal/api/tJyglJpgl'
  const signed = await platform.inject({ method: 'PUT', url, headers, payload })
  expect(signed.json()).toMatchObject({ code: 500 })

  const live = biddings.find(({ jpid, state }) => {
    const mayBid = (row: SampleRegistration) => row.userid === rival.userId && row.zt === 5
    return state === '竞价中' && registrations.some((row) => row.jpid === jpid && mayBid(row))
  })!
  const room = (token: string) =>
    `/portal/websocket/jpgl?jpid=${live.jpid}&userid=${rival.userId}&token=${token}`
  await expect(platform.injectWS(room(newToken(farmer)))).rejects.toThrow()
  const seat = await platform.injectWS(room(newToken(rival)))
  seat.terminate()
})

test('bids count by whole steps, and below the limit nobody goes', () => {
  const [up, down] = ['1', '2'].map((jpfs) =>
    biddings.find((each) => each.practice && each.jpfs === jpfs)!,
  )
  const [ann, ben] = registrations.filter(({ jpid }) => jpid === up!.jpid) as [
    SampleRegistration,
    SampleRegistration,
  ]
  expect(people).not.toContain(ann)
  expect(refusalOf(up!, ann, 600)).toBe('竞价未开始或已结束')
  for (const bidding of [up!, down!]) bidding.state = '竞价中'

  expect(refusalOf(up!, ann, 600)).toBeUndefined()
  placeBid(up!, ann, 600)
  const refused = [600, 605, 615].map((amount) => !!refusalOf(up!, ben, amount))
  expect(refused).toEqual([true, true, true])
  expect(refusalOf(up!, ann, 610)).toBe('您的出价已领先，无需再次出价')
  expect(refusalOf(up!, ben, 630)).toBeUndefined()

  placeBid(down!, ann, 500)
  expect(bidsIn(down!)[0]?.dqjpjg).toBe(550)
  expect(refusalOf(down!, ben, 540)).toContain('最低限价')
  expect(refusalOf(down!, ben, 550)).toBeUndefined()

  placeBid(down!, ben, 550)
  Object.assign(down!, { state: '已成交', winner: ben.userid })
  expect(dealNotice(down!)?.nr).toContain(ben.jph)
})
