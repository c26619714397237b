import { getOwnUserId } from '@/api/client/callsWithLogin'
import type { Page } from '@/api/client/recordTypes'
import type { ApiReply, Rows } from '@/api/client/request'
import {
  type AnyEntry,
  type ClassroomArticle,
  type Expert,
  type ForumPost,
  getCollectedEntries,
  getLikedEntries,
  type ServiceType,
} from '@/api/farm/classroomCalls'
import { delayedToast, networkErrorText, toast } from '@/app/messages'
import { usePagedList } from '@/components/list/usePagedList'
import { useUserStore } from '@/store/useUserStore'
import { classroomKinds, type Reaction } from '../records/classroomKinds'
import { getSharedList } from '../records/sharedLists'
import { sendReaction } from '../records/useReactions'

const undoToastTexts = { like: '取消点赞成功!', collect: '取消收藏成功!' }

/** Returns the records that the user has liked or added to favourites: a list per kind, except experts' articles. */
export function useOwnReactions(reaction: Reaction) {
  const user = useUserStore()

  const getEntries = (serviceType: ServiceType, page: Page) =>
    reaction === 'like'
      ? getLikedEntries({ ...page, serviceType, likeUserId: getOwnUserId() })
      : getCollectedEntries({ ...page, type: serviceType })

  function createReactionList<Row extends AnyEntry>(kind: ServiceType) {
    const rows = getSharedList<Row>(classroomKinds[kind].ownLists![reaction])
    rows.value = []
    const list = usePagedList((page) => getEntries(kind, page) as Promise<ApiReply<Rows<Row>>>, {
      rows,
      enabled: () => user.hasLogin,
    })
    const pendingIds = new Set<string>()
    return {
      list,
      async undo({ id }: Row) {
        if (pendingIds.has(id)) return
        pendingIds.add(id)
        const isStored = await sendReaction(reaction, 'undo', { serviceId: id, serviceType: kind })
        pendingIds.delete(id)
        if (isStored === false) return
        if (isStored) {
          delayedToast.toast(undoToastTexts[reaction])
          rows.value = rows.value.filter((row) => row.id !== id)
        }
        await list.refresh()
        if (!isStored && rows.value.some((row) => row.id === id)) toast(networkErrorText)
      },
    }
  }

  return {
    learn: createReactionList<ClassroomArticle>('learn'),
    forum: createReactionList<ForumPost>('forum'),
    expert: createReactionList<Expert>('expert'),
    news: createReactionList<ClassroomArticle>('news'),
  }
}
