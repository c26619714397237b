import type { Ref } from 'vue'
import {
  collectEntry,
  likeEntry,
  type ReactionTarget,
  type ServiceType,
  uncollectEntry,
  unlikeEntry,
} from '@/api/farm/classroomCalls'
import { delayedToast, networkErrorText, toast } from '@/app/messages'
import { requireLogin } from '@/components/person/loginPrompt'
import { classroomKinds, type Reaction } from './classroomKinds'
import { updateListsAfterReaction } from './updateListsAfterReaction'

interface ReactableRecord {
  id: string
  isLike?: number | string
  isCollect?: number | string
}

const reactionCalls = {
  like: { do: likeEntry, undo: unlikeEntry },
  collect: { do: collectEntry, undo: uncollectEntry },
}

/** Adds or removes a like or a favourite. Returns whether it is stored; undefined if the response was lost. */
export async function sendReaction(
  reaction: Reaction,
  action: 'do' | 'undo',
  target: ReactionTarget,
) {
  const reply = await reactionCalls[reaction][action](target).catch(() => undefined)
  return reply && reply.code === 200
}

export const loginQuestion = { content: '用户未登录，是否前去登录？' }

/** Whether the user has liked a record or added it to their favourites. The server then sends 0. */
const isReactionSet = (flag?: number | string) => String(flag) === '0'

/**
 * Handles likes and favourites on a record's page. Reloads the record after each change, so that states and counts
 * always come from the server.
 */
export function useReactions<Row extends ReactableRecord>(
  kind: ServiceType,
  { record, load }: { record: Ref<Row | undefined>; load: () => Promise<void> },
) {
  const pendingReactions = new Set<Reaction>()
  const hasReaction = (reaction: Reaction) =>
    isReactionSet(reaction === 'like' ? record.value?.isLike : record.value?.isCollect)

  async function toggleReaction(reaction: Reaction) {
    const currentRecord = record.value
    if (!currentRecord || pendingReactions.has(reaction) || !requireLogin(loginQuestion)) return
    pendingReactions.add(reaction)
    const action = hasReaction(reaction) ? 'undo' : 'do'
    const target = { serviceId: currentRecord.id, serviceType: kind }
    const isStored = await sendReaction(reaction, action, target)
    if (isStored !== false) {
      const toastTexts = classroomKinds[kind].toastsByReaction?.[reaction]
      if (isStored && toastTexts) delayedToast.toast(toastTexts[action === 'do' ? 0 : 1])
      await load()
      if (!isStored && hasReaction(reaction) !== (action === 'do')) toast(networkErrorText)
      else if (record.value)
        updateListsAfterReaction(kind, record.value, {
          [action === 'do' ? 'addedReaction' : 'removedReaction']: reaction,
        })
    }
    pendingReactions.delete(reaction)
  }

  return { hasReaction, toggleReaction }
}
