import { onPageShow } from './pageHooks'

/** Number of requests that may have changed a record on the server, and of logins. */
let changeCount = 0

/** Call this when a write has ended, even without a response, since the record may be stored anyway. */
export const countChange = () => void changeCount++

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
