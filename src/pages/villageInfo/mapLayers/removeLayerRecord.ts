import type { ApiReply } from '@/api/client/request'
import { confirm, toast } from '@/app/messages'
import type { defaultLabels } from './layerItem'

/**
 * Asks for confirmation, deletes a record of a map, and returns whether it is deleted. After a refusal the dialog
 * closes: the server has said why, and a retry would fail again.
 */
export async function removeLayerRecord(
  remove: (id: string) => Promise<ApiReply>,
  id: string,
  { question, deleted }: typeof defaultLabels,
) {
  let code: number | undefined
  await confirm({
    content: question,
    danger: true,
    onConfirm: async () => ({ code } = await remove(id)),
  })
  if (code !== 200) return false
  toast(deleted, { icon: 'success' })
  return true
}
