import { parseExactJson } from '@/utils/exactJson'

/** Response of a server, whatever its HTTP status. */
export interface ServerResponse {
  statusCode: number
  headers: Headers
  data: unknown
}

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

/** Timeout in ms until a response starts, and again for its body: a busy server and village networks are slow. */
export const responseTimeoutMs = 60_000

/** Appends an object's fields to the URL as a query. Ignores other data, such as an id that the path contains. */
export function withQuery(url: string, data: unknown) {
  if (typeof data !== 'object' || data === null) return url
  const query = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(toQueryValue(value))}`)
    .join('&')
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

const toQueryValue = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))

/** Sends a request. Fails only if no complete response arrives, not for an HTTP error status. */
export async function send(
  url: string,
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
  const abortRequest = () => abortController.abort(new Error(`${url} took too long`))
  let timer = setTimeout(abortRequest, responseTimeoutMs)
  try {
    const reply = await fetch(isGet ? withQuery(url, data) : url, {
      method,
      headers: allHeaders,
      body: isGet ? undefined : JSON.stringify(data ?? {}),
      signal: abortController.signal,
    })
    clearTimeout(timer)
    timer = setTimeout(abortRequest, responseTimeoutMs)
    return { statusCode: reply.status, headers: reply.headers, data: parseBody(await reply.text()) }
  } finally {
    clearTimeout(timer)
  }
}

/** Parses JSON; returns anything else as a string. */
export function parseBody(text: string): unknown {
  try {
    return parseExactJson(text)
  } catch {
    return text
  }
}
