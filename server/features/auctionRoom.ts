import type { WebSocket } from '@fastify/websocket'
import dayjs from 'dayjs'
import { later, now, stamp } from '../core/now'
import { people } from '../core/people'
import { reviewer } from '../core/reviewer'
import type { SampleBidding, SampleRegistration } from '../data/biddings'
import { bidsIn, setState, updateRow } from '../data/tradingRows'
import {
  biddersIn,
  drawWinner,
  isAtLimit,
  isOneShot,
  nextPrice,
  placeBid,
  refusalOf,
} from './auction'

/** Types of WebSocket messages. */
const announced = 3
const bidPlaced = 2
const closed = 4
const prolonged = 5

interface Room {
  bidding: SampleBidding
  seats: Map<WebSocket, SampleRegistration>
  /** Cancel the timers for the bidding's end and for the next simulated bid. */
  clock?: () => void
  neighbour?: () => void
}

const rooms = new Map<string, Room>()
const isMember = ({ userid }: SampleRegistration) => people.some(({ userId }) => userId === userid)

export const delayText = ({ delaySeconds }: SampleBidding) =>
  `每轮${delaySeconds % 60 ? `${delaySeconds}秒` : `${delaySeconds / 60}分钟`}`

const stateOf = (bidding: SampleBidding) => ({
  jssj: bidding.jpjssj,
  delayNums: bidding.delays,
  delayTime: delayText(bidding),
  ...(isAtLimit(bidding) && { limitStatus: '1', currentJpjg: bidding.limit }),
})

function tell({ seats }: Room, frame: object) {
  for (const seat of seats.keys()) seat.send(JSON.stringify(frame))
}

/**
 * Returns the room of a running bidding. The room ends the bidding on time and simulates other bidders for a lone user.
 */
export function roomOf(bidding: SampleBidding) {
  let room = rooms.get(bidding.jpid)
  if (!room) {
    room = { bidding, seats: new Map() }
    rooms.set(bidding.jpid, room)
    watchClock(room)
  }
  return room
}

function watchClock(room: Room) {
  room.clock?.()
  const left = dayjs(room.bidding.jpjssj).diff(now(), 'second', true)
  room.clock = later(left, () => timeIsUp(room))
}

/** After free bidding with bids, starts an extension; otherwise ends the bidding. */
function timeIsUp(room: Room) {
  const { bidding } = room
  const wantsRounds = !isOneShot(bidding) && bidding.delaySeconds && !bidding.delays
  if (!wantsRounds || !bidsIn(bidding).length) return end(room)
  prolong(bidding)
  watchClock(room)
  tell(room, { type: prolonged, data: stateOf(bidding) })
}

function prolong(bidding: SampleBidding) {
  bidding.delays++
  bidding.jpjssj = stamp(now().add(bidding.delaySeconds, 'second'))
  updateRow(bidding)
}

const award = reviewer<SampleBidding>({ waiting: {}, passed: {}, refused: {}, then: nameWinner })
const confirmDeal = reviewer<SampleBidding>({
  waiting: {},
  passed: {},
  refused: {},
  then: (bidding) => setState(bidding, '已成交'),
})

function end(room: Room) {
  const { bidding, seats } = room
  room.neighbour?.()
  rooms.delete(bidding.jpid)
  setState(bidding, bidsIn(bidding).length ? '已结束' : '流标')
  tell(room, { type: closed, data: stateOf(bidding) })
  for (const seat of seats.keys()) seat.close()
  if (bidding.state === '已结束') award(bidding)
}

function nameWinner(bidding: SampleBidding) {
  bidding.winner = drawWinner(bidding)
  setState(bidding, '定标审核中')
  // Simulated bidders sign automatically.
  if (!people.some(({ userId }) => userId === bidding.winner)) sign(bidding, 'photos/signature.jpg')
}

export function sign(bidding: SampleBidding, signature: string) {
  Object.assign(bidding, { isCjqrs: '1', cjqrs: signature })
  updateRow(bidding)
  confirmDeal(bidding)
}

/** Places a bid, or returns in `msg` why not. */
export function bid(bidding: SampleBidding, bidder: SampleRegistration, amount: number) {
  const msg = refusalOf(bidding, bidder, amount)
  if (msg) return { msg }
  const room = roomOf(bidding)
  const placed = placeBid(bidding, bidder, amount)
  if (bidding.delays) {
    prolong(bidding)
    watchClock(room)
  }
  // Sealed bids aren't sent to other bidders.
  if (!isOneShot(bidding)) {
    const { jph, jpsj, dqjpjg: currentJpjg } = placed
    const data = { ...stateOf(bidding), currentJpjg, jph, jpsj }
    tell(room, { type: bidPlaced, state: 'success', data })
  }
  letNeighbourBid(room)
  return { placed }
}

const patience = 6

/**
 * Schedules a simulated bid against a lone user. In practice rounds, these stop after `patience` bids unless prices go
 * down.
 */
function letNeighbourBid(room: Room) {
  room.neighbour?.()
  const { bidding, seats } = room
  const present = new Set([...seats.values()].map(({ userid }) => userid))
  const own = bidsIn(bidding)
  const neighbours = biddersIn(bidding).filter((bidder) => !isMember(bidder))
  const next =
    neighbours.find(({ jph }) => !own.some((bid) => bid.jph === jph)) ??
    neighbours.find(({ jph }) => jph !== own[0]?.jph)
  const [best] = own
  const isTheirs = !!best && neighbours.some(({ jph }) => jph === best.jph)
  const theirs = own.filter(({ jph }) => neighbours.some((each) => each.jph === jph))
  const isTired = bidding.jpfs !== '2' && theirs.length >= patience && bidding.practice
  if (present.size !== 1 || !next || isTheirs || isTired) return
  room.neighbour = later(
    bidding.delaySeconds < 60 ? 5 : 8,
    () => void bid(bidding, next, nextPrice(bidding, next.sfyxgmr === '1')),
  )
}

export function takeSeat(socket: WebSocket, bidding: SampleBidding, bidder: SampleRegistration) {
  const room = roomOf(bidding)
  room.seats.set(socket, bidder)
  if (isAtLimit(bidding)) socket.send(JSON.stringify({ type: announced, data: stateOf(bidding) }))
  letNeighbourBid(room)
  socket.on('close', () => room.seats.delete(socket))
  socket.on('message', (bytes: Buffer) => {
    const text = bytes.toString()
    if (text === 'ping') return socket.send('pong')
    const { msg } = bid(bidding, bidder, /^\d+(\.\d{1,2})?$/.test(text) ? Number(text) : NaN)
    if (msg) socket.send(JSON.stringify({ type: bidPlaced, state: 'fail', msg }))
  })
}
