import { beforeAll, expect, test } from 'vitest'
import { newToken, people, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { biddings, registrations, type SampleRegistration } from '../data/biddings'
import { dealNotice } from '../data/dealNotices'
import { bidsIn, winnerOf } from '../data/tradingRows'
import { getBidError, placeBid } from './auction'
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

test('a user cannot read fees, sign or bid for another user', async () => {
  const rivalRegistration = registrations.find(({ userid }) => userid === rival.userId)!
  const feesUrl = `/portal/api/tJyglLrfsq/getFyInfo?jpid=${rivalRegistration.jpid}&bmrid=${rivalRegistration.id}`
  expect((await platform.inject({ url: feesUrl, headers })).json()).toMatchObject({ data: null })

  const wonBidding = biddings.find(
    (bidding) => winnerOf(bidding) && winnerOf(bidding) !== farmer.userId,
  )!
  const payload = { jpid: wonBidding.jpid, cjqrs: 'signature.png', isCjqrs: '1' }
  const url = '/portal/api/tJyglJpgl'
  const signReply = await platform.inject({ method: 'PUT', url, headers, payload })
  expect(signReply.json()).toMatchObject({ code: 500 })

  const liveBidding = biddings.find(({ jpid, state }) => {
    const mayBid = (row: SampleRegistration) => row.userid === rival.userId && row.zt === 5
    return state === '竞价中' && registrations.some((row) => row.jpid === jpid && mayBid(row))
  })!
  const socketUrl = (token: string) =>
    `/portal/websocket/jpgl?jpid=${liveBidding.jpid}&userid=${rival.userId}&token=${token}`
  await expect(platform.injectWS(socketUrl(newToken(farmer)))).rejects.toThrow()
  const socket = await platform.injectWS(socketUrl(newToken(rival)))
  socket.terminate()
})

test('accepts bids only in whole price steps and not below the minimum price', () => {
  const [ascendingBidding, descendingBidding] = ['1', '2'].map((jpfs) =>
    biddings.find((each) => each.practice && each.jpfs === jpfs)!,
  )
  const [ann, ben] = registrations.filter(({ jpid }) => jpid === ascendingBidding!.jpid) as [
    SampleRegistration,
    SampleRegistration,
  ]
  expect(people).not.toContain(ann)
  expect(getBidError(ascendingBidding!, ann, 600)).toBe('竞价未开始或已结束')
  for (const bidding of [ascendingBidding!, descendingBidding!]) bidding.state = '竞价中'

  expect(getBidError(ascendingBidding!, ann, 600)).toBeUndefined()
  placeBid(ascendingBidding!, ann, 600)
  const refused = [600, 605, 615].map((amount) => !!getBidError(ascendingBidding!, ben, amount))
  expect(refused).toEqual([true, true, true])
  expect(getBidError(ascendingBidding!, ann, 610)).toBe('您的出价已领先，无需再次出价')
  expect(getBidError(ascendingBidding!, ben, 630)).toBeUndefined()

  placeBid(descendingBidding!, ann, 500)
  expect(bidsIn(descendingBidding!)[0]?.dqjpjg).toBe(550)
  expect(getBidError(descendingBidding!, ben, 540)).toContain('最低限价')
  expect(getBidError(descendingBidding!, ben, 550)).toBeUndefined()

  placeBid(descendingBidding!, ben, 550)
  Object.assign(descendingBidding!, { state: '已成交', winner: ben.userid })
  expect(dealNotice(descendingBidding!)?.nr).toContain(ben.jph)
})
