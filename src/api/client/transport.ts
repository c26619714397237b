import { parseExactJson } from '@/utils/exactJson'

/** What the server answered, whatever its status. */
export interface Response {
  statusCode: number
  headers: Headers
  data: unknown
}

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

/**
 * How long to wait for an answer to begin: nobody looks at a waiting page for a minute. Once it has begun it may take
 * longer, for a village's network is slow.
 */
export const patience = 20_000
const longestAnswer = 60_000

/** Fields of a GET become its query. A bare text adds nothing: it is part of the path already. */
export function withQuery(address: string, data: unknown) {
  if (typeof data !== 'object' || data === null) return address
  const query = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(asText(value))}`)
    .join('&')
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address
}

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))

/** One exchange with a server. It fails only when no reply arrives, whatever the reply's status. */
export async function send(
  address: string,
  {
    method = 'GET',
    data,
    headers = {},
  }: { method?: Method; data?: unknown; headers?: HeadersInit } = {},
): Promise<Response> {
  const isGet = method === 'GET'
  const all = new Headers(headers)
  if (!isGet) all.set('Content-Type', 'application/json')
  const end = new AbortController()
  const giveUp = () => end.abort(new Error(`${address} took too long`))
  let timer = setTimeout(giveUp, patience)
  try {
    const reply = await fetch(isGet ? withQuery(address, data) : address, {
      method,
      headers: all,
      body: isGet ? undefined : JSON.stringify(data ?? {}),
      signal: end.signal,
    })
    clearTimeout(timer)
    timer = setTimeout(giveUp, longestAnswer)
    return { statusCode: reply.status, headers: reply.headers, data: readBody(await reply.text()) }
  } finally {
    clearTimeout(timer)
  }
}

/** JSON as JSON, anything else as the text it is. */
export function readBody(text: string): unknown {
  try {
    return parseExactJson(text)
  } catch {
    return text
  }
}
