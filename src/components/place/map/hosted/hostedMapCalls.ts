import { settings } from '@/settings'
import { isSameOrigin } from '../../../page/webUrl'

/** Message that calls a function of the hosted page. The arguments are sent as data, so they need no escaping. */
export interface MapCommand {
  call: string
  args: unknown[]
}

/** Message from the hosted page. */
export interface MapMessage {
  type: string
  data: unknown
}

/** Methods of `HostedMap`. */
export interface HostedMapCalls {
  /** Sends a command to the hosted page. Does nothing while the page is loading. */
  call: (name: string, ...args: unknown[]) => void
  /** Sends a command as soon as the hosted page has loaded. */
  callWhenReady: (name: string, ...args: unknown[]) => void
}

type QueryValue = string | number

// Commas aren't encoded, because some hosted pages read "112.95,28.2" without decoding it.
const encode = (value: QueryValue) => encodeURIComponent(value).replaceAll('%2C', ',')

export function buildHostedUrl(route: string, query: Record<string, QueryValue>) {
  const parts = Object.entries(query).map(([key, value]) => `${key}=${encode(value)}`)
  return new URL(`${settings.hostedMapsUrl}#/${route}?${parts.join('&')}`, location.href).href
}

/** Converts a region code to the number that hosted pages expect; undefined if it isn't one. */
export const toRegionNumber = (code: QueryValue) =>
  /^\d+$/.test(String(code)) ? Number(code) : undefined

/**
 * Returns the origin of a hosted page: "null" if its URL has the app's own origin, because `WebFrame` then gives it an
 * opaque one.
 */
export const originOf = (url: string) => (isSameOrigin(url) ? 'null' : new URL(url).origin)

/**
 * Returns the message from a hosted page. Other windows can post messages too, so the source must be this frame, with
 * the origin of the expected URL.
 */
export function messageFrom(
  { source, origin, data }: Pick<MessageEvent<unknown>, 'source' | 'origin' | 'data'>,
  frame: MessageEventSource | null | undefined,
  url: string,
): MapMessage | undefined {
  if (!frame || source !== frame || origin !== originOf(url)) return undefined
  // Hosted pages may send an array of messages. Only the first one counts.
  const [first] = [data].flat() as (Partial<MapMessage> | null | undefined)[]
  return typeof first?.type === 'string' ? { type: first.type, data: first.data } : undefined
}
