import { settings } from '@/settings'
import { isSameOrigin } from '../../../page/webUrl'

/** Call of one function of the hosted page's `map`. The arguments are sent as data, so they need no escaping. */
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
  /** Returns whether the command was sent: until the page is ready, commands are dropped. */
  call: (name: string, ...args: unknown[]) => boolean
}

type Value = string | number

// Some hosted pages read "112.95,28.2" without decoding it.
const encode = (value: Value) => encodeURIComponent(value).replaceAll('%2C', ',')

export function hostedUrl(route: string, query: Record<string, Value>) {
  const parts = Object.entries(query).map(([key, value]) => `${key}=${encode(value)}`)
  return new URL(`${settings.hostedMapsAddress}#/${route}?${parts.join('&')}`, location.href).href
}

/** Region code as the number that hosted pages expect; undefined for any other text. */
export const regionNumber = (code: Value) => (/^\d+$/.test(String(code)) ? Number(code) : undefined)

/** Origin of a hosted page; "null" for pages from the app's own origin, which `WebFrame` sandboxes. */
export const originOf = (address: string) =>
  isSameOrigin(address) ? 'null' : new URL(address).origin

/**
 * Returns the message from a hosted page. Other windows can post messages too, so the source must be this frame, with
 * the origin of the expected URL.
 */
export function messageFrom(
  { source, origin, data }: Pick<MessageEvent<unknown>, 'source' | 'origin' | 'data'>,
  frame: MessageEventSource | null | undefined,
  address: string,
): MapMessage | undefined {
  if (!frame || source !== frame || origin !== originOf(address)) return undefined
  // Pages may send several messages at once. Only the first one counts.
  const [first] = [data].flat() as (Partial<MapMessage> | null | undefined)[]
  return typeof first?.type === 'string' ? { type: first.type, data: first.data } : undefined
}
