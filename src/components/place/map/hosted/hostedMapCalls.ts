import { settings } from '@/settings'
import { isBesideApp } from '../../../page/webAddress'

/** A call of one function of the hosted page's `map`. Each argument travels as data, whatever it holds. */
export interface MapCommand {
  call: string
  args: unknown[]
}

/** What the hosted page tells. */
export interface MapMessage {
  type: string
  data: unknown
}

/** What `HostedMap` offers. */
export interface HostedMapCalls {
  /** Says whether the page got the command: before it is ready, commands are dropped. */
  call: (name: string, ...args: unknown[]) => boolean
}

type Value = string | number

// Some hosted pages read "112.95,28.2" without decoding it.
const encode = (value: Value) => encodeURIComponent(value).replaceAll('%2C', ',')

export function hostedAddress(route: string, query: Record<string, Value>) {
  const parts = Object.entries(query).map(([key, value]) => `${key}=${encode(value)}`)
  return new URL(`${settings.hostedMapsAddress}#/${route}?${parts.join('&')}`, location.href).href
}

/** A region's code as the hosted pages want it; nothing for a text that is no code. */
export const regionNumber = (code: Value) => (/^\d+$/.test(String(code)) ? Number(code) : undefined)

/** What a hosted page counts as: `WebFrame` takes the app's own origin from those beside it. */
export const originOf = (address: string) =>
  isBesideApp(address) ? 'null' : new URL(address).origin

/**
 * The message that a page in a frame has sent us. Others on the screen may post to us as well:
 * only that frame counts, and only while it shows a page from the expected address.
 */
export function messageFrom(
  { source, origin, data }: Pick<MessageEvent<unknown>, 'source' | 'origin' | 'data'>,
  frame: MessageEventSource | null | undefined,
  address: string,
): MapMessage | undefined {
  if (!frame || source !== frame || origin !== originOf(address)) return undefined
  // Pages may hand over several at once. The first one counts.
  const [first] = [data].flat() as (Partial<MapMessage> | null | undefined)[]
  return typeof first?.type === 'string' ? { type: first.type, data: first.data } : undefined
}
