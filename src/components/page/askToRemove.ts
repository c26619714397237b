import type { ApiReply } from '@/api/client/request'
import { confirm, type ConfirmOptions, toast } from '@/app/messages'
import { isGoneMessage } from './useRecord'

interface Removal extends Omit<ConfirmOptions, 'onConfirm'> {
  /** Sends the request, for example to delete a record or to end it. */
  remove: () => Promise<Pick<ApiReply, 'code' | 'msg'>>
  /** Toast after a success. */
  successText?: string
  /** Reloads the list with the record, also after an error: the record may have been removed anyway. */
  refresh?: () => unknown
  /** Closes the dialog if the server refuses. By default, it stays open for another try. */
  closeIfRefused?: boolean
}

/**
 * Asks for confirmation and removes a record. Resolves to true if the record is gone, and to undefined if the user has
 * cancelled before a request was sent.
 *
 * If the response is lost, the user can try again: a record that no longer exists counts as removed.
 */
export async function askToRemove({
  remove,
  successText,
  refresh,
  closeIfRefused = false,
  ...question
}: Removal) {
  let isRemoved: boolean | undefined
  await confirm({
    danger: true,
    ...question,
    async onConfirm() {
      isRemoved = false
      const { code, msg } = await remove()
      isRemoved = code === 200 || isGoneMessage(msg)
      // Replaces the server's message that the record doesn't exist.
      if (isRemoved && code !== 200) toast('已删除')
      return isRemoved || closeIfRefused
    },
  })
  if (isRemoved === undefined) return undefined
  void refresh?.()
  if (isRemoved) toast(successText, { icon: 'success', duration: 1000 })
  return isRemoved
}
