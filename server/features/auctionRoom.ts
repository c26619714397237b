import type { WebSocket } from '@fastify/websocket'
import dayjs from 'dayjs'
import { createReviewer } from '../core/createReviewer'
import { formatTime, now, runLater } from '../core/now'
import { people } from '../core/people'
import type { SampleBidding, SampleRegistration } from '../data/biddings'
import { bidsIn, setState, updateRow } from '../data/tradingRows'
import {
  biddersIn,
  drawWinner,
  getBidError,
  isAtLimit,
  isOneShot,
  nextPrice,
  placeBid,
} from './auction'

/** Types of WebSocket messages. */
const stateMessageType = 3
const bidMessageType = 2
const endMessageType = 4
const extensionMessageType = 5

interface Room {
  bidding: SampleBidding
  seats: Map<WebSocket, SampleRegistration>
  /** Cancel the timers for the bidding's end and for the next simulated bid. */
  clock?: () => void
  neighbour?: () => void
}

const rooms = new Map<string, Room>()
const isRealUser = ({ userid }: SampleRegistration) =>
  people.some(({ userId }) => userId === userid)

export const delayText = ({ delaySeconds }: SampleBidding) =>
  `每轮${delaySeconds % 60 ? `${delaySeconds}秒` : `${delaySeconds / 60}分钟`}`

const stateOf = (bidding: SampleBidding) => ({
  jssj: bidding.jpjssj,
  delayNums: bidding.delays,
  delayTime: delayText(bidding),
  ...(isAtLimit(bidding) && { limitStatus: '1', currentJpjg: bidding.limit }),
})

function broadcast({ seats }: Room, frame: object) {
  for (const seat of seats.keys()) seat.send(JSON.stringify(frame))
}

/**
 * Returns the room of a running bidding. The room ends the bidding on time and simulates other bidders for a lone user.
 */
export function openRoom(bidding: SampleBidding) {
  let room = rooms.get(bidding.jpid)
  if (!room) {
    room = { bidding, seats: new Map() }
    rooms.set(bidding.jpid, room)
    scheduleEnd(room)
  }
  return room
}

function scheduleEnd(room: Room) {
  room.clock?.()
  const secondsLeft = dayjs(room.bidding.jpjssj).diff(now(), 'second', true)
  room.clock = runLater(secondsLeft, () => extendOrEnd(room))
}

/** Extends the bidding once if free bidding got any bids; otherwise ends it. */
function extendOrEnd(room: Room) {
  const { bidding } = room
  const canExtend = !isOneShot(bidding) && bidding.delaySeconds && !bidding.delays
  if (!canExtend || !bidsIn(bidding).length) return endBidding(room)
  extendBidding(bidding)
  scheduleEnd(room)
  broadcast(room, { type: extensionMessageType, data: stateOf(bidding) })
}

function extendBidding(bidding: SampleBidding) {
  bidding.delays++
  bidding.jpjssj = formatTime(now().add(bidding.delaySeconds, 'second'))
  updateRow(bidding)
}

const award = createReviewer<SampleBidding>({
  waiting: {},
  passed: {},
  refused: {},
  onReviewed: nameWinner,
})
const confirmDeal = createReviewer<SampleBidding>({
  waiting: {},
  passed: {},
  refused: {},
  onReviewed: (bidding) => setState(bidding, '已成交'),
})

function endBidding(room: Room) {
  const { bidding, seats } = room
  room.neighbour?.()
  rooms.delete(bidding.jpid)
  setState(bidding, bidsIn(bidding).length ? '已结束' : '流标')
  broadcast(room, { type: endMessageType, data: stateOf(bidding) })
  for (const seat of seats.keys()) seat.close()
  if (bidding.state === '已结束') award(bidding)
}

function nameWinner(bidding: SampleBidding) {
  bidding.winner = drawWinner(bidding)
  setState(bidding, '定标审核中')
  // Simulated bidders sign automatically.
  if (!people.some(({ userId }) => userId === bidding.winner))
    signDeal(bidding, 'photos/signature.jpg')
}

export function signDeal(bidding: SampleBidding, signature: string) {
  Object.assign(bidding, { isCjqrs: '1', cjqrs: signature })
  updateRow(bidding)
  confirmDeal(bidding)
}

/** Places a bid or returns an error in `msg`. */
export function submitBid(bidding: SampleBidding, bidder: SampleRegistration, amount: number) {
  const msg = getBidError(bidding, bidder, amount)
  if (msg) return { msg }
  const room = openRoom(bidding)
  const placed = placeBid(bidding, bidder, amount)
  if (bidding.delays) {
    extendBidding(bidding)
    scheduleEnd(room)
  }
  // Sealed bids aren't sent to other bidders.
  if (!isOneShot(bidding)) {
    const { jph, jpsj, dqjpjg: currentJpjg } = placed
    const data = { ...stateOf(bidding), currentJpjg, jph, jpsj }
    broadcast(room, { type: bidMessageType, state: 'success', data })
  }
  scheduleSimulatedBid(room)
  return { placed }
}

const maxPracticeBids = 6

/**
 * Schedules a simulated bid against a lone user. In practice rounds, these stop after `maxPracticeBids` bids unless prices go
 * down.
 */
function scheduleSimulatedBid(room: Room) {
  room.neighbour?.()
  const { bidding, seats } = room
  const presentUserIds = new Set([...seats.values()].map(({ userid }) => userid))
  const allBids = bidsIn(bidding)
  const simulatedBidders = biddersIn(bidding).filter((bidder) => !isRealUser(bidder))
  const nextBidder =
    simulatedBidders.find(({ jph }) => !allBids.some((bid) => bid.jph === jph)) ??
    simulatedBidders.find(({ jph }) => jph !== allBids[0]?.jph)
  const [bestBid] = allBids
  const isSimulatedLeading = !!bestBid && simulatedBidders.some(({ jph }) => jph === bestBid.jph)
  const simulatedBids = allBids.filter(({ jph }) =>
    simulatedBidders.some((each) => each.jph === jph),
  )
  const hasReachedMaximum =
    bidding.jpfs !== '2' && simulatedBids.length >= maxPracticeBids && bidding.practice
  if (presentUserIds.size !== 1 || !nextBidder || isSimulatedLeading || hasReachedMaximum) return
  room.neighbour = runLater(
    bidding.delaySeconds < 60 ? 5 : 8,
    () => void submitBid(bidding, nextBidder, nextPrice(bidding, nextBidder.sfyxgmr === '1')),
  )
}

export function joinRoom(socket: WebSocket, bidding: SampleBidding, bidder: SampleRegistration) {
  const room = openRoom(bidding)
  room.seats.set(socket, bidder)
  if (isAtLimit(bidding))
    socket.send(JSON.stringify({ type: stateMessageType, data: stateOf(bidding) }))
  scheduleSimulatedBid(room)
  socket.on('close', () => room.seats.delete(socket))
  socket.on('message', (bytes: Buffer) => {
    const text = bytes.toString()
    if (text === 'ping') return socket.send('pong')
    const { msg } = submitBid(bidding, bidder, /^\d+(\.\d{1,2})?$/.test(text) ? Number(text) : NaN)
    if (msg) socket.send(JSON.stringify({ type: bidMessageType, state: 'fail', msg }))
  })
}
