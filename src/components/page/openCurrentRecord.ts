import type { ApiReply } from '@/api/client/request'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { findRunningSave, loadForForm } from '@/app/savedChanges'
import { withTimeout } from '@/utils/withTimeout'
import type { useRecord } from './useRecord'

/** Loads a record and opens its form. Gives up after 10 seconds. */
export async function openCurrentRecord<Data>(
  load: () => Promise<Pick<ApiReply<Data | null | undefined>, 'code' | 'data'>>,
  open: (record: Data) => unknown,
) {
  const isStillHere = rememberPage()
  const reply = await loadingWhile('加载中', () => withTimeout(loadForForm(load), 10_000)).catch(
    () => undefined,
  )
  if (!isStillHere()) return
  if (!reply) toast(networkErrorText)
  else if (reply.data) open(reply.data)
  else if (reply.code === 200) toast('没有找到，可能已被删除')
}

/**
 * Opens the form of a record that the page shows. If this user may have saved the record since it was loaded, waits for
 * `reload` first, because the form would restore the old values. `getRecord` returns the latest record.
 */
export function openShownRecord<Data>(
  getRecord: () => Data | undefined,
  hasChanged: (record: Data) => boolean,
  reload: () => Promise<unknown>,
  open: (record: Data) => unknown,
) {
  const record = getRecord()!
  if (!hasChanged(record) && !findRunningSave(record)) return open(record)
  return openCurrentRecord(async () => {
    if (hasChanged(record)) await reload()
    if (hasChanged(record)) throw new Error('The record could not reload')
    return { code: 200, data: getRecord() }
  }, open)
}

/** `openShownRecord` for a record that `useRecord` has loaded. */
export const openCurrent = <Data extends object>(
  { record, hasChanged, reloadOnce }: ReturnType<typeof useRecord<Data>>,
  open: (record: Data) => unknown,
) => openShownRecord(() => record.value, hasChanged, reloadOnce, open)
