import { ownUserId } from '@/api/client/whoAsks'
import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

/** What the server tells those who are in the room of a bidding. */
export interface RoomFrame {
  /** One of `news`. */
  type?: number | string
  /** Of a bid: "success", or `msg` tells why not. */
  state?: string
  msg?: string
  data?: {
    currentJpjg?: number | string
    /** Who bid, and when. */
    jph?: string
    jpsj?: string
    /** When it ends now, how often it was prolonged, and by how much. */
    jssj?: string
    delayNums?: number | string
    delayTime?: string
    /** "1" once the lowest price that counts is reached. */
    limitStatus?: number | string
  } | null
}

const news = { 1: 'price', 2: 'bid', 4: 'end', 5: 'delay' } as const

/** What a frame is about; nothing for one that this app doesn't know. */
export const newsIn = ({ type }: RoomFrame) => (news as Partial<Record<string, News>>)[String(type)]
type News = (typeof news)[keyof typeof news]

interface RoomEvents {
  entered: () => void
  refused: () => void
  /** `silent`: nothing told it but the missing answers. */
  lost: (silent: boolean) => void
  told: (frame: RoomFrame) => void
}

const firstPing = 1000
const pause = 4000
const patience = 3000
const longestWait = 15_000

/** Addresses that exist in a house alone: 10.…, 172.16.… to 172.31.…, 192.168.… */
const privateHost = /^(10|172\.(1[6-9]|2\d|3[01])|192\.168)(\.\d+){2,3}$/

/**
 * The operator's gateway takes sockets under a path of their own; a server in the house, and the one that
 * serves the app itself, are reached directly.
 */
export function roomAddress(server: string, query: Record<string, string>) {
  const address = new URL(server || location.origin)
  const isInHouse = !!server && privateHost.test(address.hostname)
  const isSecure = address.protocol === 'https:' || address.protocol === 'wss:'
  const isDirect = !server || isInHouse || !isSecure
  address.protocol = isSecure && !isInHouse ? 'wss:' : 'ws:'
  address.pathname = `${isDirect ? '' : '/wss'}/portal/websocket/jpgl`
  address.search = new URLSearchParams(query).toString()
  return address
}

/** Takes a seat in the room of a bidding. Once left or lost, a room tells nothing more. */
export function enterRoom(jpid: string, on: RoomEvents) {
  const { token = '' } = useUserStore().company_auth_info
  const query = { userid: ownUserId(), jpid, token }
  const socket = new WebSocket(roomAddress(settings.socketAddress, query))
  let state: 'waits' | 'open' | 'over' = 'waits'
  const timers: ReturnType<typeof setTimeout>[] = []
  let silence = setTimeout(refuse, longestWait)

  function leave() {
    state = 'over'
    clearTimeout(silence)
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
    clearTimeout(silence)
    silence = setTimeout(lose, patience)
  }

  socket.onopen = () => {
    if (state === 'over') return
    clearTimeout(silence)
    state = 'open'
    timers.push(setTimeout(ping, firstPing), setInterval(ping, pause))
    on.entered()
  }
  socket.onclose = () => {
    if (state === 'waits') refuse()
    else lose(false)
  }
  socket.onmessage = ({ data }: MessageEvent<string>) => {
    if (state === 'over') return
    // Whatever comes proves that the line stands.
    clearTimeout(silence)
    const frame = data === 'pong' ? undefined : readFrame(data)
    if (frame) on.told(frame)
  }

  return {
    /** False where nothing can be sent any more. */
    send(text: string) {
      if (state !== 'open') return false
      socket.send(text)
      return true
    },
    leave,
    /** The phone knows that it has no network. */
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
