import type { EntityList } from '@/api/client/recordTypes'
import type { ApiReply } from '@/api/client/request'
import { confirm } from '@/app/messages'
import { useEntityList } from './useEntityList'
import { useSearch } from './useSearch'

/**
 * The records of one kind that the current business entity keeps: search, open, add, delete. It loads
 * again each time its page shows, so a form need only go back.
 */
export function useOwnList<Row extends { id: string }>(
  load: EntityList<Row>,
  remove?: (id: string) => Promise<ApiReply>,
) {
  const search = useSearch()
  const list = useEntityList<Row>(load, { search, reloadOnShow: true })

  const askToRemove = ({ id }: Row) =>
    confirm({
      content: '删除后无法恢复,确定要继续删除吗?',
      confirmText: '删除',
      danger: true,
      // A refusal has been told by then, and the list shows that the record is still there.
      run: async () => {
        await remove?.(id)
        void list.reload()
      },
    })
  return { list, search, askToRemove }
}
