import { watch } from 'vue'
import { networkErrorText } from '@/app/messages'
import { createRefusal } from '@/app/outcome'
import type { useRecord } from '../page/useRecord'

/**
 * For a form whose record other users may save while it is open: the form sends the whole record back, which would undo
 * their changes. Also for a review, which must not approve what the expert hasn't seen. `showRecord` shows a newly loaded
 * record in the form and returns whether it contains values that the user hasn't seen; see `takeNewValues`.
 *
 * Call the returned function before each save. It loads the record again, and returns a refusal with `newValuesText` if
 * the user should look at the form again.
 */
export function useSharedRecord<Data extends object>(
  {
    record,
    state,
    refusal,
    load,
  }: Pick<ReturnType<typeof useRecord<Data>>, 'record' | 'state' | 'refusal' | 'load'>,
  showRecord: (record: Data, previousRecord: Data | undefined) => boolean,
  newValuesText: string,
) {
  let shownRecord = record.value
  /** Number of loads that brought new values. */
  let newValuesCount = 0

  function update() {
    const previousRecord = shownRecord
    if (!record.value || record.value === previousRecord) return
    shownRecord = record.value
    if (showRecord(shownRecord, previousRecord)) newValuesCount++
  }
  watch(record, update, { flush: 'sync' })

  return async function checkRecord() {
    const previousRecord = record.value
    const previousCount = newValuesCount
    await load()
    if (state.value === 'missing') return createRefusal('内容已被删除，没有保存')
    if (record.value === previousRecord) return createRefusal(refusal.value ?? networkErrorText)
    // If the user has left the page meanwhile, its watchers no longer run.
    update()
    return newValuesCount > previousCount ? createRefusal(newValuesText) : undefined
  }
}
