import { getOwnUserId } from '@/api/client/callsWithLogin'
import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

/** Message from a bidding's room: the WebSocket channel for all connected bidders. */
export interface RoomMessage {
  /** Usually a key of `messageTypes`. */
  type?: number | string
  /** Result of a bid: "success", otherwise `msg` has the reason. */
  state?: string
  msg?: string
  data?: {
    currentJpjg?: number | string
    /** Bidder number, and time of the bid. */
    jph?: string
    jpsj?: string
    /** New end time, number of extensions so far, and the length of each as text. */
    jssj?: string
    delayNums?: number | string
    delayTime?: string
    /** "1" once a bid has reached the lowest allowed price. */
    limitStatus?: number | string
  } | null
}

const messageTypes = { 1: 'price', 2: 'bid', 4: 'end', 5: 'delay' } as const

/** Returns the type of a message; undefined if the type is unknown. */
export const getMessageType = ({ type }: RoomMessage) =>
  (messageTypes as Partial<Record<string, MessageType>>)[String(type)]
type MessageType = (typeof messageTypes)[keyof typeof messageTypes]

interface RoomHandlers {
  onEntered: () => void
  onRefused: () => void
  /** `isDetectedByApp`: the app itself closed the connection, for example after an unanswered ping. */
  onLost: (isDetectedByApp: boolean) => void
  onMessage: (message: RoomMessage) => void
}

const firstPingDelayMs = 1000
const pingIntervalMs = 4000
const pongTimeoutMs = 3000
const connectTimeoutMs = 15_000

/** Private IP addresses: 10.…, 172.16.… to 172.31.…, 192.168.… */
const privateIpPattern = /^(10|172\.(1[6-9]|2\d|3[01])|192\.168)(\.\d+){2,3}$/

/**
 * Returns the WebSocket URL. The public HTTPS gateway expects WebSockets under `/wss`. Servers with a private IP
 * address, plain HTTP servers and the server that delivers the app are reached directly.
 */
export function getRoomUrl(server: string, query: Record<string, string>) {
  const url = new URL(server || location.origin)
  const isPrivateServer = !!server && privateIpPattern.test(url.hostname)
  const isSecure = url.protocol === 'https:' || url.protocol === 'wss:'
  const isDirect = !server || isPrivateServer || !isSecure
  url.protocol = isSecure && !isPrivateServer ? 'wss:' : 'ws:'
  url.pathname = `${isDirect ? '' : '/wss'}/portal/websocket/jpgl`
  url.search = new URLSearchParams(query).toString()
  return url
}

/** Connects to a bidding's room. Calls no more handlers after `leave` or after the connection is lost. */
export function enterRoom(jpid: string, handlers: RoomHandlers) {
  const { token = '' } = useUserStore().company_auth_info
  const query = { userid: getOwnUserId(), jpid, token }
  const socket = new WebSocket(getRoomUrl(settings.socketUrl, query))
  let state: 'waits' | 'open' | 'over' = 'waits'
  const timers: ReturnType<typeof setTimeout>[] = []
  let silenceTimer = setTimeout(closeAsRefused, connectTimeoutMs)

  function leave() {
    state = 'over'
    clearTimeout(silenceTimer)
    timers.forEach(clearTimeout)
    socket.close()
  }
  function closeAsRefused() {
    leave()
    handlers.onRefused()
  }
  function closeAsLost(isDetectedByApp = true) {
    if (state !== 'open') return
    leave()
    handlers.onLost(isDetectedByApp)
  }
  function ping() {
    socket.send('ping')
    clearTimeout(silenceTimer)
    silenceTimer = setTimeout(closeAsLost, pongTimeoutMs)
  }

  socket.onopen = () => {
    if (state === 'over') return
    clearTimeout(silenceTimer)
    state = 'open'
    timers.push(setTimeout(ping, firstPingDelayMs), setInterval(ping, pingIntervalMs))
    handlers.onEntered()
  }
  socket.onclose = () => {
    if (state === 'waits') closeAsRefused()
    else closeAsLost(false)
  }
  socket.onmessage = ({ data }: MessageEvent<string>) => {
    if (state === 'over') return
    // Any message proves that the connection is alive.
    clearTimeout(silenceTimer)
    const message = data === 'pong' ? undefined : parseMessage(data)
    if (message) handlers.onMessage(message)
  }

  return {
    /** Returns false if the connection isn't open. */
    send(text: string) {
      if (state !== 'open') return false
      socket.send(text)
      return true
    },
    leave,
    /** Closes an open connection and reports it as lost, for example when the phone goes offline. */
    closeAsLost,
  }
}

export type BidRoom = ReturnType<typeof enterRoom>

function parseMessage(text: string) {
  try {
    const message: unknown = JSON.parse(text)
    return typeof message === 'object' && message ? (message as RoomMessage) : undefined
  } catch {
    return undefined
  }
}
