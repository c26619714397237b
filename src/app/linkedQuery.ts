import type { OpenPage } from './browserHistory'
import type { RecordFinders } from './featurePackage'
import { type Query, readRecord } from './pageLink'
import { windowOf } from './pageLoader'

/** Whether a page was opened by a link that holds records. */
export const isHandedByLink = ({ linked, query }: OpenPage) =>
  !!linked && Object.values(query).some((text) => readRecord(text))

/**
 * The query for a page that a link has opened. Anybody can write one, and fill in what a form stores without showing
 * it: so a link only says which record is meant, and the server what it holds. Nothing where the server knows none.
 */
export async function readLinkedQuery({ route, query }: OpenPage): Promise<Query | undefined> {
  const table = (await windowOf(route)?.finders?.()) as { default: RecordFinders } | undefined
  const finders = table?.default[route as keyof RecordFinders] ?? {}
  const found = { ...query }
  for (const [name, find] of Object.entries(finders)) {
    const named = readRecord<Record<string, unknown>>(query[name])
    if (!named) continue
    const record = await find(named)
    if (!record) return undefined
    found[name] = JSON.stringify(record)
  }
  return found
}
