import { onPageShow } from './pageHooks'
import { topPage } from './pageStack'

/**
 * The ids in each write so far. A write may have changed any list, and the records with its ids. Undefined stands for a
 * login, which outdates everything.
 */
const changes: (string[] | undefined)[] = []

export const countChange = (ids?: string[]) => void changes.push(ids)

/** Returns the values of fields such as `id`, `plotIds` or `dkbm` (a plot's code). `data` may also be an id. */
const idsIn = (data: unknown, name = 'id'): string[] => {
  if (typeof data === 'object')
    return Object.entries(data ?? {}).flatMap(([memberName, value]) =>
      idsIn(value, Array.isArray(data) ? name : memberName),
    )
  return /(?:id|dkbm)s?$/i.test(name) ? String(data as string | number).split(',') : []
}

/** Returns a request's ids and path segments, but no other values: they may contain passwords. */
export function findIds(path: string, data: unknown) {
  const [route = '', query] = path.split('?')
  return [
    ...route.split('/'),
    ...idsIn(Object.fromEntries(new URLSearchParams(query))),
    ...idsIn(data),
  ]
}

/** Whether a write with these ids may have changed the record. Without the record's id, any write may have. */
function mayChange(ids: string[] | undefined, record: unknown) {
  const { id, dkbm } = (record ?? {}) as Partial<Record<'id' | 'dkbm', string | number>>
  const recordIds = [id, dkbm].filter(Boolean).map(String)
  return !ids || !recordIds.length || recordIds.some((recordId) => ids.includes(recordId))
}

/** Running saves of forms: a promise for the end of each, and its ids. A save counts as ended after 10 seconds. */
const runningSaves = new Map<Promise<void>, string[]>()

/**
 * Call this with each write and the ids in it. It counts as a change when it ends, and also after 10 seconds: even without
 * a response, the record may be stored.
 */
export function trackWrite<Reply>(
  write: Promise<Reply>,
  ids: string[],
  isFormSave = topPage.value?.reportsOutcome,
) {
  let resolveEnd = () => {}
  const end = new Promise<void>((resolve) => (resolveEnd = resolve))
  if (isFormSave) runningSaves.set(end, ids)
  const handleEnd = () => {
    countChange(ids)
    runningSaves.delete(end)
    resolveEnd()
  }
  const timer = setTimeout(handleEnd, 10_000)
  return write.finally(() => {
    clearTimeout(timer)
    handleEnd()
  })
}

/** Returns a promise for the end of a record's running saves; undefined if there are none. */
export function findRunningSave(record: unknown) {
  const saves = [...runningSaves].filter(([, ids]) => mayChange(ids, record))
  return saves.length ? Promise.all(saves.map(([end]) => end)) : undefined
}

/**
 * Loads a record for a form, and again if a save of the record ends meanwhile or is still running: otherwise the form
 * would restore the values that the save replaces.
 */
export async function loadForForm<Reply extends { data?: unknown }>(load: () => Promise<Reply>) {
  const hasChanged = rememberChanges()
  const reply = await load()
  await findRunningSave(reply.data)
  return hasChanged(reply.data) ? load() : reply
}

/**
 * Call this before loading data. The returned function checks whether this user may have saved or deleted a record
 * since then, on any page, so that the data may be outdated. Pass a record to check only this one.
 */
export function rememberChanges() {
  const countBefore = changes.length
  return (record?: unknown) => changes.slice(countBefore).some((ids) => mayChange(ids, record))
}

/**
 * Runs `load` when the user returns to the page after saving or deleting something elsewhere. `useRecord` and
 * `usePagedList` reload by themselves. Call the returned function if the page already shows all changes so far.
 */
export function onReturnAfterChange(load: () => unknown) {
  let hasChanged = rememberChanges()
  const markCurrent = () => void (hasChanged = rememberChanges())
  onPageShow(() => {
    if (!hasChanged()) return
    markCurrent()
    return load()
  })
  return markCurrent
}
