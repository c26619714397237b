import type { ApiReply } from '@/api/client/request'
import { confirm, toast } from '@/app/messages'
import type { generalWords } from './layerItem'

/**
 * Asks, deletes a record of a map, and tells whether it is gone. After a refusal the question is over: the
 * server has said why, and would say it again.
 */
export async function removeLayerRecord(
  remove: (id: string) => Promise<ApiReply>,
  id: string,
  { question, deleted }: typeof generalWords,
) {
  let code: number | undefined
  await confirm({
    content: question,
    danger: true,
    run: async () => ({ code } = await remove(id)),
  })
  if (code !== 200) return false
  toast(deleted, { icon: 'success' })
  return true
}
