import type { ApiReply } from '@/api/client/request'
import { loadingWhile } from '@/app/loadingWhile'
import { networkErrorText, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import { waitForWrites } from '@/app/savedChanges'

/**
 * Loads a record again before its form opens. After a save, the page may still have the old values, and the form would
 * restore them with its next save.
 */
export async function openCurrentRecord<Data>(
  load: () => Promise<Pick<ApiReply<Data | null | undefined>, 'code' | 'data'>>,
  open: (record: Data) => unknown,
) {
  const isStillHere = rememberPage()
  const loadCurrent = () => waitForWrites().then(load)
  const reply = await loadingWhile('加载中', loadCurrent).catch(() => undefined)
  if (!isStillHere()) return
  if (!reply) toast(networkErrorText)
  else if (reply.data) open(reply.data)
  else if (reply.code === 200) toast('没有找到，可能已被删除')
}
