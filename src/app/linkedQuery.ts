import type { OpenPage } from './browserHistory'
import type { RecordFinders } from './featurePackage'
import { type Query, readRecord } from './pageLink'
import { getRouteEntry } from './pageLoader'

/** Thrown if the server refuses a link's record, or if the user must log in first. */
export class RecordRefusedError extends Error {
  /** `askForLogin`: set if the user must log in. Opens the login page, which returns to this page. */
  constructor(
    serverMessage: string,
    readonly askForLogin?: () => void,
  ) {
    super(serverMessage)
  }
}

/** Whether a page was opened by a link that holds records. */
export const hasLinkedRecords = ({ linked, query }: OpenPage) =>
  !!linked && Object.values(query).some((text) => readRecord(text))

/** Returns only the `id` and `type` of a link's record, because its other properties aren't trusted. */
export function pickIdAndType(linkedRecord: object) {
  if (Array.isArray(linkedRecord)) return []
  const { id, type } = linkedRecord as Record<string, unknown>
  const primitiveEntries = Object.entries({ id, type }).filter(
    ([, value]) => typeof value !== 'object',
  )
  return Object.fromEntries(primitiveEntries)
}

/**
 * Returns a trusted query for a page opened by a link. A forged link could contain values that a form saves without
 * showing them, so the link only identifies records: the page's finders load them from the server, and a record without
 * a finder is reduced to its `id` and `type`. Only records in `fullRecordParams` are taken from the link whole.
 * Undefined if the server has no such record.
 */
export async function readLinkedQuery({ route, query }: OpenPage): Promise<Query | undefined> {
  const { fullRecordParams = [], recordFinders } = getRouteEntry(route) ?? {}
  const finderModule = (await recordFinders?.()) as { default: RecordFinders } | undefined
  const routeFinders = finderModule?.default[route as keyof RecordFinders] ?? {}
  const trustedQuery = { ...query }
  for (const [name, text] of Object.entries(query)) {
    const parsedRecord = readRecord<Record<string, unknown>>(text)
    if (!parsedRecord || fullRecordParams.includes(name)) continue
    const record = await (routeFinders[name] ?? pickIdAndType)(parsedRecord)
    if (!record) return undefined
    trustedQuery[name] = JSON.stringify(record)
  }
  return trustedQuery
}
