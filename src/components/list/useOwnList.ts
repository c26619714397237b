import type { EntityRecordLoader } from '@/api/client/recordTypes'
import type { ApiReply } from '@/api/client/request'
import { confirm } from '@/app/messages'
import { useEntityList } from './useEntityList'
import { useSearch } from './useSearch'

/**
 * The current business entity's records of one kind, with search and deletion. The list reloads whenever its page
 * shows, so a form only needs to navigate back.
 */
export function useOwnList<Row extends { id: string }>(
  load: EntityRecordLoader<Row>,
  deleteRecord?: (id: string) => Promise<ApiReply>,
) {
  const search = useSearch()
  const list = useEntityList<Row>(load, { search, reloadOnShow: true })

  const confirmRemoval = ({ id }: Row) =>
    confirm({
      content: '删除后无法恢复,确定要继续删除吗?',
      confirmText: '删除',
      danger: true,
      // If the server refuses, the user has seen the error message, and the reloaded list still shows the record.
      onConfirm: async () => {
        await deleteRecord?.(id)
        void list.refresh()
      },
    })
  return { list, search, confirmRemoval }
}
