import type { ApiReply } from '@/api/client/request'
import { confirm, toast } from '@/app/messages'
import type { defaultMapTexts } from './layerItem'

/**
 * Asks for confirmation, deletes a record of a village's map, and returns whether it was deleted. The dialog closes
 * even if the server refuses: the user has already seen the reason, and a retry would fail again.
 */
export async function removeLayerRecord(
  remove: (id: string) => Promise<ApiReply>,
  id: string,
  { deleteQuestion, deletedText }: typeof defaultMapTexts,
) {
  let code: number | undefined
  await confirm({
    content: deleteQuestion,
    danger: true,
    onConfirm: async () => ({ code } = await remove(id)),
  })
  if (code !== 200) return false
  toast(deletedText, { icon: 'success' })
  return true
}
