import type { OpenPage } from './browserHistory'
import type { RecordFinders } from './featurePackage'
import { type Query, readRecord } from './pageLink'
import { getRouteEntry } from './pageLoader'

/** The server shows the link's record only after login. */
export class LoginRequiredError extends Error {
  /** `askForLogin`: opens the login page, which returns here. */
  constructor(readonly askForLogin: () => void) {
    super('A login is missing')
  }
}

/** The server refuses this user the link's record; the message is the server's own. */
export class RecordRefusedError extends Error {}

/** Whether a page was opened by a link that holds records. */
export const hasLinkedRecords = ({ linked, query }: OpenPage) =>
  !!linked && Object.values(query).some((text) => readRecord(text))

/** Returns `id` and `type` (whether the record is new), the only members of a record accepted from a link. */
export function pickIdAndType(linkedRecord: object) {
  if (Array.isArray(linkedRecord)) return []
  const { id, type } = linkedRecord as Record<string, unknown>
  const primitiveEntries = Object.entries({ id, type }).filter(
    ([, value]) => typeof value !== 'object',
  )
  return Object.fromEntries(primitiveEntries)
}

/**
 * Returns the query for a page that a link has opened. Anybody can write a link and fill in values that a form stores
 * without showing them, so a link only identifies its records and the page's finder loads them from the server. Only
 * records that the page merely `shows` are taken whole. Undefined if the server has no such record.
 */
export async function readLinkedQuery({ route, query }: OpenPage): Promise<Query | undefined> {
  const { shows = [], finders } = getRouteEntry(route) ?? {}
  const table = (await finders?.()) as { default: RecordFinders } | undefined
  const routeFinders = table?.default[route as keyof RecordFinders] ?? {}
  const trustedQuery = { ...query }
  for (const [name, text] of Object.entries(query)) {
    const parsedRecord = readRecord(text)
    if (!parsedRecord || shows.includes(name)) continue
    const record = await (routeFinders[name] ?? pickIdAndType)(
      parsedRecord as Record<string, unknown>,
    )
    if (!record) return undefined
    trustedQuery[name] = JSON.stringify(record)
  }
  return trustedQuery
}
