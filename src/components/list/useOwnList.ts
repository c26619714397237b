import type { EntityRecordLoader } from '@/api/client/recordTypes'
import type { ApiReply } from '@/api/client/request'
import { askToRemove } from '../page/askToRemove'
import { useEntityList } from './useEntityList'
import { useSearch } from './useSearch'

/**
 * The current business entity's records of one kind, with search and deletion. The list reloads whenever its page
 * shows, because the numbers of applications and matches may have changed.
 */
export function useOwnList<Row extends { id: string }>(
  load: EntityRecordLoader<Row>,
  deleteRecord?: (id: string) => Promise<ApiReply>,
) {
  const search = useSearch()
  const list = useEntityList<Row>(load, { search, reloadOnShow: true })

  const confirmRemoval = ({ id }: Row) =>
    askToRemove({
      content: '删除后无法恢复,确定要继续删除吗?',
      confirmText: '删除',
      remove: () => deleteRecord!(id),
      refresh: list.refresh,
      closeIfRefused: true,
    })
  return { list, search, confirmRemoval }
}
