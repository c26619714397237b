import { parseExactJson } from '@/utils/exactJson'

/** A server's reply, whatever its status. */
export interface ServerResponse {
  statusCode: number
  headers: Headers
  data: unknown
}

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

/**
 * Timeout in ms for a reply to start: users don't wait for a whole minute. Once started, a reply may take longer,
 * because village networks are slow.
 */
export const responseTimeoutMs = 20_000
const bodyTimeoutMs = 60_000

/** Appends an object's fields to the URL as a query. Ignores a string, which is already part of the path. */
export function withQuery(address: string, data: unknown) {
  if (typeof data !== 'object' || data === null) return address
  const query = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(asText(value))}`)
    .join('&')
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address
}

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))

/** Sends a request. Fails only if no reply arrives, not for an HTTP error status. */
export async function send(
  address: string,
  {
    method = 'GET',
    data,
    headers = {},
  }: { method?: Method; data?: unknown; headers?: HeadersInit } = {},
): Promise<ServerResponse> {
  const isGet = method === 'GET'
  const allHeaders = new Headers(headers)
  if (!isGet) allHeaders.set('Content-Type', 'application/json')
  const abortController = new AbortController()
  const abortRequest = () => abortController.abort(new Error(`${address} took too long`))
  let timer = setTimeout(abortRequest, responseTimeoutMs)
  try {
    const reply = await fetch(isGet ? withQuery(address, data) : address, {
      method,
      headers: allHeaders,
      body: isGet ? undefined : JSON.stringify(data ?? {}),
      signal: abortController.signal,
    })
    clearTimeout(timer)
    timer = setTimeout(abortRequest, bodyTimeoutMs)
    return { statusCode: reply.status, headers: reply.headers, data: readBody(await reply.text()) }
  } finally {
    clearTimeout(timer)
  }
}

/** Parses JSON; returns anything else as a string. */
export function readBody(text: string): unknown {
  try {
    return parseExactJson(text)
  } catch {
    return text
  }
}
