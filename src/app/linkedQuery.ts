import type { OpenPage } from './browserHistory'
import type { RecordFinders } from './featurePackage'
import { type Query, readRecord } from './pageLink'
import { windowOf } from './pageLoader'

/** The server shows the record that a link names to nobody without a login. */
export class LoginMissing extends Error {
  /** `askForLogin`: leads there and back. */
  constructor(readonly askForLogin: () => void) {
    super('A login is missing')
  }
}

/** The server keeps the record that a link names from this user: the message is in its own words. */
export class RecordRefused extends Error {}

/** Whether a page was opened by a link that holds records. */
export const isHandedByLink = ({ linked, query }: OpenPage) =>
  !!linked && Object.values(query).some((text) => readRecord(text))

/** Which record is meant, and whether it is a new one: all that a link may say of a record. */
export function nameIn(given: object) {
  if (Array.isArray(given)) return []
  const { id, type } = given as Record<string, unknown>
  const named = Object.entries({ id, type }).filter(([, value]) => typeof value !== 'object')
  return Object.fromEntries(named)
}

/**
 * The query for a page that a link has opened. Anybody can write one, and fill in what a form stores without showing
 * it: so a link only names its records, and the page's finder asks the server what they hold. Whole comes only what
 * the page merely `shows`. Nothing where the server knows no such record.
 */
export async function readLinkedQuery({ route, query }: OpenPage): Promise<Query | undefined> {
  const { shows = [], finders } = windowOf(route) ?? {}
  const table = (await finders?.()) as { default: RecordFinders } | undefined
  const find = table?.default[route as keyof RecordFinders] ?? {}
  const read = { ...query }
  for (const [name, text] of Object.entries(query)) {
    const given = readRecord(text)
    if (!given || shows.includes(name)) continue
    const record = await (find[name] ?? nameIn)(given as Record<string, unknown>)
    if (!record) return undefined
    read[name] = JSON.stringify(record)
  }
  return read
}
