import dayjs from 'dayjs'
import type { FastifyRequest } from 'fastify'
import { bidModes } from '../../src/utils/bidModes'
import { type Person, personByToken } from '../core/people'
import { type Feature, findUser, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { biddings, registrations, type SampleBidding } from '../data/biddings'
import { bidsIn, winnerOf } from '../data/tradingRows'
import { isSealedBidding } from './auction'
import { formatDelay, joinRoom, submitBid } from './auctionRoom'

/** Returns the bidding with the `jpid` in the request. */
export function findRequestedBidding(request: FastifyRequest) {
  const bidding = biddings.find(({ jpid }) => jpid === readParams(request).jpid)
  if (!bidding) throw new RequestError('竞价不存在或已被删除')
  return bidding
}

export const registrationOf = (person: Person | undefined, { jpid }: SampleBidding) =>
  registrations.find((row) => row.jpid === jpid && row.userid === person?.userId)

/** Returns the user's registration; throws unless it is confirmed. */
function requireBidder(person: Person | undefined, bidding: SampleBidding) {
  const registration = registrationOf(person, bidding)
  if (registration?.zt !== 5) throw new RequestError('您没有竞价资格')
  return registration
}

/** During sealed bidding, users see only their own bids. */
function listVisibleBids(request: FastifyRequest) {
  const bidding = findRequestedBidding(request)
  const person = findUser(request)
  const rows = bidsIn(bidding).filter(
    ({ userid }) =>
      !(isSealedBidding(bidding) && bidding.state === '竞价中') || userid === person?.userId,
  )
  return ok({ rows, total: rows.length })
}

const rulesOf = (bidding: SampleBidding) => {
  const { qsjpjg, bidIncrement, jpfs } = bidding
  const durationMinutes = dayjs(bidding.jpjssj).diff(bidding.jpqssjj, 'minute')
  const values = [
    '',
    `${durationMinutes}分钟`,
    qsjpjg,
    isSealedBidding(bidding) ? qsjpjg : bidIncrement,
  ]
  const delaySeconds = isSealedBidding(bidding) ? 0 : bidding.delaySeconds
  return [...values, delaySeconds, '', '', jpfs === '3' ? '价高者得' : ''].map((value) => ({
    value,
  }))
}

export const addBidRoutes: Feature = (platform) => {
  platform.get('/portal/api/tJyglJpgl/getJpRule', (request) => {
    const bidding = findRequestedBidding(request)
    return ok({
      jjgzdata: rulesOf(bidding),
      delayNumber: bidding.delays,
      delayTime: formatDelay(bidding),
    })
  })
  platform.get('/portal/api/tJyglJpls', listVisibleBids)
  platform.get('/portal/api/tJyglJpls/list', listVisibleBids)
  platform.get('/portal/api/tJyglJpls/getDqjpjgByLoginUserid', (request) => {
    const { userId } = requireUser(request)
    return ok(bidsIn(findRequestedBidding(request)).find(({ userid }) => userid === userId) ?? {})
  })
  platform.post('/portal/api/tJyglJpls/bidPrice', (request) => {
    const bidding = findRequestedBidding(request)
    const bidder = requireBidder(requireUser(request), bidding)
    const { placedBid, msg } = submitBid(bidding, bidder, Number(readParams(request).dqjpjg))
    if (!placedBid) throw new RequestError(msg)
    return ok({ jph: placedBid.jph, jpsj: placedBid.jpsj })
  })

  platform.get('/portal/api/tJyglJpgl/getJpResultInfo', (request) => {
    const bidding = findRequestedBidding(request)
    const winner = winnerOf(bidding)
    const allBids = bidsIn(bidding)
    // The result stays empty until there is a winner.
    if (!winner) return ok({ jpls: [] })
    return ok({
      jpsj: `${bidding.jpqssjj.slice(0, 16)} ${bidding.jpjssj.slice(0, 16)}`,
      cjje: allBids[0]?.dqjpjg,
      jgdwText: bidding.jgdwText,
      jpResult: bidding.state === '已成交' ? '竞价成功' : '定标审核中',
      userid: winner,
      isCjqrs: bidding.isCjqrs || 0,
      cjr: registrations.find((row) => row.jpid === bidding.jpid && row.userid === winner)?.cjr,
      jpCounts: allBids.length,
      jpUserNums: new Set(allBids.map(({ userid }) => userid)).size,
      yssc: Math.round((bidding.delays * bidding.delaySeconds) / 6) / 10,
      jpfs: bidModes[bidding.jpfs],
      jpls: allBids,
    })
  })

  /** The token identifies the bidder; the user id in the URL must match it. */
  const authenticateBidder = (request: FastifyRequest) => {
    const { token, userid } = readParams(request)
    const person = personByToken(token)
    if (!person || person.userId !== userid) throw new RequestError('用户未登录', 401)
    const bidding = findRequestedBidding(request)
    if (bidding.state !== '竞价中') throw new RequestError('竞价未开始或已结束')
    return { bidding, bidder: requireBidder(person, bidding) }
  }
  platform.get(
    '/portal/websocket/jpgl',
    { websocket: true, preValidation: async (request) => void authenticateBidder(request) },
    (socket, request) => {
      const { bidding, bidder } = authenticateBidder(request)
      joinRoom(socket, bidding, bidder)
    },
  )
}
