import { deleteLandInfo } from '@/api/people/entityRegisterCalls'
import { askToRemove } from '@/components/page/askToRemove'

/**
 * Asks for confirmation and deletes a piece of land. Resolves to true after the deletion. The server also deletes the
 * plantings, harvests, farm work and inputs that belong only to this plot.
 */
export const askToDeleteLand = (id: string, name: string) =>
  askToRemove({
    title: `确认删除${name}吗？`,
    content: 'Tips:删除后，该地块的种养品种，采收记录、农事任务和农资使用记录都会被删除。',
    confirmText: '删除',
    remove: () => deleteLandInfo(id),
  })
