import { ownUserId } from '@/api/client/whoAsks'
import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

/** WebSocket message in the room of a bidding. */
export interface RoomFrame {
  /** A key of `messageTypes`. */
  type?: number | string
  /** Result of a bid: "success", otherwise `msg` has the reason. */
  state?: string
  msg?: string
  data?: {
    currentJpjg?: number | string
    /** Bidder number and time of the bid. */
    jph?: string
    jpsj?: string
    /** New end time, number of extensions so far, and their total duration. */
    jssj?: string
    delayNums?: number | string
    delayTime?: string
    /** "1" once a bid has reached the lowest allowed price. */
    limitStatus?: number | string
  } | null
}

const messageTypes = { 1: 'price', 2: 'bid', 4: 'end', 5: 'delay' } as const

/** Returns the type of a message; undefined if this app doesn't know it. */
export const messageTypeOf = ({ type }: RoomFrame) =>
  (messageTypes as Partial<Record<string, MessageType>>)[String(type)]
type MessageType = (typeof messageTypes)[keyof typeof messageTypes]

interface RoomEvents {
  entered: () => void
  refused: () => void
  /** `silent`: the app noticed the loss itself, for example from an unanswered ping. */
  lost: (silent: boolean) => void
  told: (frame: RoomFrame) => void
}

const firstPingDelayMs = 1000
const pingIntervalMs = 4000
const pongTimeoutMs = 3000
const connectTimeoutMs = 15_000

/** Private IP addresses: 10.…, 172.16.… to 172.31.…, 192.168.… */
const privateHost = /^(10|172\.(1[6-9]|2\d|3[01])|192\.168)(\.\d+){2,3}$/

/**
 * Returns the WebSocket URL. The public HTTPS gateway expects sockets under `/wss`; private servers, plain HTTP servers
 * and the one that serves the app are reached directly.
 */
export function roomUrl(server: string, query: Record<string, string>) {
  const address = new URL(server || location.origin)
  const isPrivateServer = !!server && privateHost.test(address.hostname)
  const isSecure = address.protocol === 'https:' || address.protocol === 'wss:'
  const isDirect = !server || isPrivateServer || !isSecure
  address.protocol = isSecure && !isPrivateServer ? 'wss:' : 'ws:'
  address.pathname = `${isDirect ? '' : '/wss'}/portal/websocket/jpgl`
  address.search = new URLSearchParams(query).toString()
  return address
}

/** Opens the WebSocket to a bidding's room. After `leave` or a loss, it fires no more events. */
export function enterRoom(jpid: string, on: RoomEvents) {
  const { token = '' } = useUserStore().company_auth_info
  const query = { userid: ownUserId(), jpid, token }
  const socket = new WebSocket(roomUrl(settings.socketAddress, query))
  let state: 'waits' | 'open' | 'over' = 'waits'
  const timers: ReturnType<typeof setTimeout>[] = []
  let silenceTimer = setTimeout(refuse, connectTimeoutMs)

  function leave() {
    state = 'over'
    clearTimeout(silenceTimer)
    timers.forEach(clearTimeout)
    socket.close()
  }
  function refuse() {
    leave()
    on.refused()
  }
  function lose(silent = true) {
    if (state !== 'open') return
    leave()
    on.lost(silent)
  }
  function ping() {
    socket.send('ping')
    clearTimeout(silenceTimer)
    silenceTimer = setTimeout(lose, pongTimeoutMs)
  }

  socket.onopen = () => {
    if (state === 'over') return
    clearTimeout(silenceTimer)
    state = 'open'
    timers.push(setTimeout(ping, firstPingDelayMs), setInterval(ping, pingIntervalMs))
    on.entered()
  }
  socket.onclose = () => {
    if (state === 'waits') refuse()
    else lose(false)
  }
  socket.onmessage = ({ data }: MessageEvent<string>) => {
    if (state === 'over') return
    // Any message proves that the connection is alive.
    clearTimeout(silenceTimer)
    const frame = data === 'pong' ? undefined : readFrame(data)
    if (frame) on.told(frame)
  }

  return {
    /** Returns false if the connection isn't open. */
    send(text: string) {
      if (state !== 'open') return false
      socket.send(text)
      return true
    },
    leave,
    /** Closes the connection as lost, for example when offline. */
    lose,
  }
}

export type BidRoom = ReturnType<typeof enterRoom>

function readFrame(text: string) {
  try {
    const frame: unknown = JSON.parse(text)
    return typeof frame === 'object' && frame ? (frame as RoomFrame) : undefined
  } catch {
    return undefined
  }
}
