import { withTimeout } from '@/utils/withTimeout'
import { onPageShow } from './pageHooks'

/** Number of requests that may have changed a record on the server, and of logins. */
let changeCount = 0

export const countChange = () => void changeCount++

/** Writes without a response yet. After 20 seconds, it is probably lost, so nothing waits for it any longer. */
const runningWrites = new Set<Promise<unknown>>()

/**
 * Call this with each write. It counts as a change when it ends, and also when nothing waits for it any longer: even
 * without a response, the record may be stored.
 */
export function trackWrite<Reply>(write: Promise<Reply>) {
  const countedWrite = write.finally(countChange)
  const hasEnded = countedWrite.then(
    () => true,
    () => true,
  )
  const end: Promise<void> = withTimeout(hasEnded, 20_000).then((isInTime) => {
    if (!isInTime) countChange()
    runningWrites.delete(end)
  })
  runningWrites.add(end)
  return countedWrite
}

export const hasRunningWrites = () => runningWrites.size > 0

/**
 * Waits for saves that the user hasn't waited for. Call this before loading a record to edit: otherwise the form may
 * start with the values that such a save replaces, and restore them.
 */
export const waitForWrites = () => Promise.all(runningWrites)

/**
 * Call this before loading data. The returned function tells whether a record may have been saved or deleted since
 * then, on any page, so that the data may be outdated.
 */
export function rememberChanges() {
  const countBefore = changeCount
  return () => changeCount !== countBefore
}

/**
 * Runs `load` when the user returns to the page after saving or deleting something elsewhere. `useRecord` and
 * `usePagedList` reload by themselves.
 */
export function onReturnAfterChange(load: () => unknown) {
  let hasChanged = rememberChanges()
  onPageShow(() => {
    if (!hasChanged()) return
    hasChanged = rememberChanges()
    return load()
  })
}
