import type { ApiReply } from '@/api/request'
import { confirm } from '@/app/messages'
import { useSearchBox } from '@/components/filters/searchBox'
import { usePagedList } from '@/components/pagedList'
import { useUserStore } from '@/store/user'

type Page<Row> = { total: number } & ({ rows: Row[] } | { records: Row[] })

/**
 * What the current business entity has on the market, for an `OwnList`. It loads again each time its page
 * shows, so a form need only go back.
 */
export function useOwnList<Row extends { id: string }>(
  load: (
    page: Record<string, number>,
    asked: { entity: string; search: string },
  ) => Promise<ApiReply<Page<Row>>>,
  remove?: (id: string) => Promise<ApiReply>,
) {
  const user = useUserStore()
  const search = useSearchBox()
  const list = usePagedList<Row>(
    async (page) => {
      const entity = user.jyztId
      // Without one, the server would answer with everybody's.
      if (!entity) return { code: user.hasLogin ? 200 : 401 }
      return load(page, { entity, search: search.textFor(page) })
    },
    { filters: () => [search.searches.value, user.jyztId], reloadOnShow: true },
  )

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
