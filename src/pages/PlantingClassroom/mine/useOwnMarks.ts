import type { Page } from '@/api/client/recordTypes'
import type { ApiReply, Rows } from '@/api/client/request'
import { ownUserId } from '@/api/client/whoAsks'
import {
  type AnyEntry,
  type ClassroomArticle,
  type Expert,
  type ForumPost,
  getCollectedEntries,
  getLikedEntries,
  type ServiceType,
} from '@/api/farm/classroomCalls'
import { laterToast } from '@/app/messages'
import { usePagedList } from '@/components/list/usePagedList'
import { useUserStore } from '@/store/useUserStore'
import { classroomKinds, type Reaction } from '../records/classroomKinds'
import { sharedList } from '../records/sharedLists'
import { sendReaction } from '../records/useReactions'
import { refill } from './refill'

const undone = { like: '取消点赞成功!', collect: '取消收藏成功!' }

/** Lists of what the user has liked or collected, one list per kind. */
export function useOwnMarks(reaction: Reaction) {
  const user = useUserStore()

  const ask = (serviceType: ServiceType, page: Page) =>
    reaction === 'like'
      ? getLikedEntries({ ...page, serviceType, likeUserId: ownUserId() })
      : getCollectedEntries({ ...page, type: serviceType })

  function marked<Row extends AnyEntry>(kind: ServiceType) {
    const rows = sharedList<Row>(classroomKinds[kind].own![reaction])
    rows.value = []
    const list = usePagedList((page) => ask(kind, page) as Promise<ApiReply<Rows<Row>>>, {
      rows,
      enabled: () => user.hasLogin,
    })
    refill(list)
    const leaving = new Set<string>()
    return {
      list,
      async undo({ id }: Row) {
        if (leaving.has(id)) return
        leaving.add(id)
        const isDone = await sendReaction(reaction, 'undo', { serviceId: id, serviceType: kind })
        leaving.delete(id)
        if (!isDone) return
        laterToast.toast(undone[reaction])
        rows.value = rows.value.filter((row) => row.id !== id)
      },
    }
  }

  return {
    learn: marked<ClassroomArticle>('learn'),
    forum: marked<ForumPost>('forum'),
    expert: marked<Expert>('expert'),
    news: marked<ClassroomArticle>('news'),
  }
}
