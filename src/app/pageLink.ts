import { decoded } from '@/utils/fileNameIn'

/** What a page is opened with. Everything reaches the page as text, records as JSON text. */
export type QueryInput = Record<string, unknown>
export type Query = Record<string, string>

/** A missing value is absent: no page ever reads the text "undefined". */
export function toQuery(input: QueryInput = {}): Query {
  const query: Query = {}
  for (const [key, value] of Object.entries(input)) {
    if (value === undefined || value === null) continue
    query[key] = typeof value === 'string' ? value : JSON.stringify(value)
  }
  return query
}

/** Takes a link with a query apart: one that the server sent, or an address typed or scanned. */
export function parseLink(link: string): { route: string; query: Query } {
  const [path = '', ...rest] = link.trim().split('?')
  const query: Query = {}
  for (const pair of rest.join('?').split('&')) {
    const [key = '', ...value] = pair.split('=')
    if (key) query[decoded(key)] = decoded(value.join('='))
  }
  return { route: path.replace(/^\/+/, ''), query }
}

/**
 * A record or a list that came as JSON text, to a page or in a member of another record. Some servers give such a
 * member as it is. What can't be read counts as absent.
 */
export function readRecord<T extends object>(given: string | T | null | undefined): T | undefined {
  if (!given) return undefined
  if (typeof given === 'object') return given
  try {
    const value: unknown = JSON.parse(given)
    return typeof value === 'object' && value !== null ? (value as T) : undefined
  } catch {
    return undefined
  }
}
