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
  getNextPrice,
  isAtLimit,
  isSealedBidding,
  placeBid,
} from './auction'

/** Types of WebSocket messages. */
const stateMessageType = 3
const bidMessageType = 2
const endMessageType = 4
const extensionMessageType = 5

/** A running bidding with the users who follow it live. */
interface Room {
  bidding: SampleBidding
  biddersBySocket: Map<WebSocket, SampleRegistration>
  cancelEndTimer?: () => void
  cancelSimulatedBid?: () => void
}

const rooms = new Map<string, Room>()
const isRealUser = ({ userid }: SampleRegistration) =>
  people.some(({ userId }) => userId === userid)

export const formatDelay = ({ delaySeconds }: SampleBidding) =>
  `每轮${delaySeconds % 60 ? `${delaySeconds}秒` : `${delaySeconds / 60}分钟`}`

const stateOf = (bidding: SampleBidding) => ({
  jssj: bidding.jpjssj,
  delayNums: bidding.delays,
  delayTime: formatDelay(bidding),
  ...(isAtLimit(bidding) && { limitStatus: '1', currentJpjg: bidding.limit }),
})

function broadcast({ biddersBySocket }: Room, message: object) {
  for (const socket of biddersBySocket.keys()) socket.send(JSON.stringify(message))
}

/**
 * Returns the room of a running bidding, and creates it if necessary. The room extends or ends the bidding when its
 * time is up. If only one user is present, it may simulate bids of others.
 */
export function openRoom(bidding: SampleBidding) {
  let room = rooms.get(bidding.jpid)
  if (!room) {
    room = { bidding, biddersBySocket: new Map() }
    rooms.set(bidding.jpid, room)
    scheduleEnd(room)
  }
  return room
}

function scheduleEnd(room: Room) {
  room.cancelEndTimer?.()
  const secondsLeft = dayjs(room.bidding.jpjssj).diff(now(), 'second', true)
  room.cancelEndTimer = runLater(secondsLeft, () => extendOrEnd(room))
}

/** Extends the bidding if it has bids and hasn't been extended yet; otherwise ends it. Never extends a sealed one. */
function extendOrEnd(room: Room) {
  const { bidding } = room
  const canExtend = !isSealedBidding(bidding) && bidding.delaySeconds && !bidding.delays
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

// These two reviews change no fields: they only delay the next step.
const scheduleAward = createReviewer<SampleBidding>({
  pending: {},
  approved: {},
  rejected: {},
  onReviewed: nameWinner,
})
const scheduleDeal = createReviewer<SampleBidding>({
  pending: {},
  approved: {},
  rejected: {},
  onReviewed: (bidding) => setState(bidding, '已成交'),
})

function endBidding(room: Room) {
  const { bidding, biddersBySocket } = room
  room.cancelSimulatedBid?.()
  rooms.delete(bidding.jpid)
  setState(bidding, bidsIn(bidding).length ? '已结束' : '流标')
  broadcast(room, { type: endMessageType, data: stateOf(bidding) })
  for (const socket of biddersBySocket.keys()) socket.close()
  if (bidding.state === '已结束') scheduleAward(bidding)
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
  scheduleDeal(bidding)
}

/** Places a bid or returns an error in `msg`. */
export function submitBid(bidding: SampleBidding, bidder: SampleRegistration, amount: number) {
  const msg = getBidError(bidding, bidder, amount)
  if (msg) return { msg }
  const room = openRoom(bidding)
  const placedBid = placeBid(bidding, bidder, amount)
  if (bidding.delays) {
    extendBidding(bidding)
    scheduleEnd(room)
  }
  // Sealed bids aren't sent to other bidders.
  if (!isSealedBidding(bidding)) {
    const { jph, jpsj, dqjpjg: currentJpjg } = placedBid
    const data = { ...stateOf(bidding), currentJpjg, jph, jpsj }
    broadcast(room, { type: bidMessageType, state: 'success', data })
  }
  scheduleSimulatedBid(room)
  return { placedBid }
}

const maxPracticeBids = 6

/**
 * Schedules a simulated bid if only one user is present, unless a simulated bidder already leads. A practice round gets
 * at most `maxPracticeBids` simulated bids, unless it is a descending bidding.
 */
function scheduleSimulatedBid(room: Room) {
  room.cancelSimulatedBid?.()
  const { bidding, biddersBySocket } = room
  const presentUserIds = new Set([...biddersBySocket.values()].map(({ userid }) => userid))
  const allBids = bidsIn(bidding)
  const simulatedBidders = biddersIn(bidding).filter((bidder) => !isRealUser(bidder))
  const nextBidder =
    simulatedBidders.find(({ jph }) => !allBids.some((bid) => bid.jph === jph)) ??
    simulatedBidders.find(({ jph }) => jph !== allBids[0]?.jph)
  const [bestBid] = allBids
  const isSimulatedLeading = !!bestBid && simulatedBidders.some(({ jph }) => jph === bestBid.jph)
  const simulatedBids = allBids.filter(({ jph }) =>
    simulatedBidders.some((bidder) => bidder.jph === jph),
  )
  const hasReachedMaximum =
    bidding.jpfs !== '2' && simulatedBids.length >= maxPracticeBids && bidding.practice
  if (presentUserIds.size !== 1 || !nextBidder || isSimulatedLeading || hasReachedMaximum) return
  room.cancelSimulatedBid = runLater(
    bidding.delaySeconds < 60 ? 5 : 8,
    () => void submitBid(bidding, nextBidder, getNextPrice(bidding, nextBidder.sfyxgmr === '1')),
  )
}

export function joinRoom(socket: WebSocket, bidding: SampleBidding, bidder: SampleRegistration) {
  const room = openRoom(bidding)
  room.biddersBySocket.set(socket, bidder)
  if (isAtLimit(bidding))
    socket.send(JSON.stringify({ type: stateMessageType, data: stateOf(bidding) }))
  scheduleSimulatedBid(room)
  socket.on('close', () => room.biddersBySocket.delete(socket))
  socket.on('message', (bytes: Buffer) => {
    const text = bytes.toString()
    if (text === 'ping') return socket.send('pong')
    const { msg } = submitBid(bidding, bidder, /^\d+(\.\d{1,2})?$/.test(text) ? Number(text) : NaN)
    if (msg) socket.send(JSON.stringify({ type: bidMessageType, state: 'fail', msg }))
  })
}
