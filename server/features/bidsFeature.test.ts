import { beforeAll, expect, test } from 'vitest'
import { createToken, people, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { biddings, registrations, type SampleRegistration } from '../data/biddings'
import { createWinnerNotice } from '../data/dealNotices'
import { bidsIn, winnerOf } from '../data/tradingRows'
import { getBidError, placeBid } from './auction'
import { addBiddingRegistrationRoutes } from './biddingRegistrationsFeature'
import { addBidRoutes } from './bidsFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addBidRoutes, addBiddingRegistrationRoutes])
  await platform.ready()
})

const farmer = personByPhone('13800000002')!
const rival = personByPhone('13800000003')!
const headers = { authorization: `Bearer ${createToken(farmer)}` }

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
    const canBid = (row: SampleRegistration) => row.userid === rival.userId && row.zt === 5
    return state === '竞价中' && registrations.some((row) => row.jpid === jpid && canBid(row))
  })!
  const socketUrl = (token: string) =>
    `/portal/websocket/jpgl?jpid=${liveBidding.jpid}&userid=${rival.userId}&token=${token}`
  await expect(platform.injectWS(socketUrl(createToken(farmer)))).rejects.toThrow()
  const socket = await platform.injectWS(socketUrl(createToken(rival)))
  socket.terminate()
})

test('refuses payments for a registration that can no longer be completed', async () => {
  const lateRegistration = registrations.find(
    ({ jpid, userid, zt }) =>
      userid === farmer.userId &&
      zt === 4 &&
      biddings.find((bidding) => bidding.jpid === jpid)!.state === '已成交',
  )!
  const payload = { bmrid: lateRegistration.id, bzjpz: 'receipt.jpg', bmfpz: 'receipt.jpg' }
  const url = '/portal/api/tJyglJpgl/bmfyUpload'
  const reply = await platform.inject({ method: 'POST', url, headers, payload })
  expect(reply.json()).toMatchObject({ code: 500, msg: '报名已结束' })
})

test('in practice rounds, rising bids must beat the best one by whole increments; falling ones stop at a limit', () => {
  const [ascendingBidding, descendingBidding] = ['1', '2'].map((jpfs) =>
    biddings.find((each) => each.practice && each.jpfs === jpfs)!,
  )
  const [firstBidder, secondBidder] = registrations.filter(
    ({ jpid }) => jpid === ascendingBidding!.jpid,
  ) as [SampleRegistration, SampleRegistration]
  expect(people).not.toContain(firstBidder)
  expect(getBidError(ascendingBidding!, firstBidder, 600)).toBe('竞价未开始或已结束')
  for (const bidding of [ascendingBidding!, descendingBidding!]) bidding.state = '竞价中'

  expect(getBidError(ascendingBidding!, firstBidder, 600)).toBeUndefined()
  placeBid(ascendingBidding!, firstBidder, 600)
  const isRejected = [600, 605, 615].map(
    (amount) => !!getBidError(ascendingBidding!, secondBidder, amount),
  )
  expect(isRejected).toEqual([true, true, true])
  expect(getBidError(ascendingBidding!, firstBidder, 610)).toBe('您的出价已领先，无需再次出价')
  expect(getBidError(ascendingBidding!, secondBidder, 630)).toBeUndefined()

  placeBid(descendingBidding!, firstBidder, 500)
  expect(bidsIn(descendingBidding!)[0]?.dqjpjg).toBe(550)
  expect(getBidError(descendingBidding!, secondBidder, 540)).toContain('最低限价')
  expect(getBidError(descendingBidding!, secondBidder, 550)).toBeUndefined()

  placeBid(descendingBidding!, secondBidder, 550)
  Object.assign(descendingBidding!, { state: '已成交', winner: secondBidder.userid })
  expect(createWinnerNotice(descendingBidding!)?.nr).toContain(secondBidder.jph)
})
