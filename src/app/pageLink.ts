import { decodeUrlText } from '@/utils/fileNameFromUrl'

/** Parameters to open a page with. The page receives them all as strings, records as JSON text. */
export type QueryInput = Record<string, unknown>
export type Query = Record<string, string>

/** Converts parameters to strings. Null and undefined are left out, so that no page reads the text "undefined". */
export function toQuery(input: QueryInput = {}): Query {
  const query: Query = {}
  for (const [key, value] of Object.entries(input)) {
    if (value === undefined || value === null) continue
    query[key] = typeof value === 'string' ? value : JSON.stringify(value)
  }
  return query
}

/** Splits a link into route and query. The link comes from the server, or was typed or scanned. */
export function parseLink(link: string): { route: string; query: Query } {
  const [path = '', ...rest] = link.trim().split('?')
  const query: Query = {}
  for (const pair of rest.join('?').split('&')) {
    const [key = '', ...value] = pair.split('=')
    if (key) query[decodeUrlText(key)] = decodeUrlText(value.join('='))
  }
  return { route: path.replace(/^\/+/, ''), query }
}

/**
 * Parses a record or array from a JSON string, in a page's query or a record's field. Some servers send such a field as
 * an object, which is returned unchanged. Returns undefined for anything else.
 */
export function readRecord<T extends object>(source: string | T | null | undefined): T | undefined {
  if (!source) return undefined
  if (typeof source === 'object') return source
  try {
    const value: unknown = JSON.parse(source)
    return typeof value === 'object' && value !== null ? (value as T) : undefined
  } catch {
    return undefined
  }
}
