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

const calls = {
  like: { do: likeEntry, undo: unlikeEntry },
  collect: { do: collectEntry, undo: uncollectEntry },
}

/** Adds or removes a like or a collection. Returns whether the request succeeded. */
export async function sendReaction(reaction: Reaction, way: 'do' | 'undo', target: ReactionTarget) {
  try {
    return (await calls[reaction][way](target)).code === 200
  } catch {
    toast(networkErrorText)
    return false
  }
}

export const loginQuestion = { content: '用户未登录，是否前去登录？' }

/** 0 means that the user has liked or collected the record. */
const isZero = (mark?: number | string) => String(mark) === '0'

/**
 * Handles likes and collections on a record's page. Reloads the record afterwards, so that states and counts always
 * come from the server.
 */
export function useReactions<Row extends ReactableRecord>(
  kind: ServiceType,
  { record, load }: { record: Ref<Row | undefined>; load: () => Promise<void> },
) {
  const pendingReactions = new Set<Reaction>()
  const has = (reaction: Reaction) =>
    isZero(reaction === 'like' ? record.value?.isLike : record.value?.isCollect)

  async function react(reaction: Reaction) {
    const currentRecord = record.value
    if (!currentRecord || pendingReactions.has(reaction) || !requireLogin(loginQuestion)) return
    pendingReactions.add(reaction)
    const way = has(reaction) ? 'undo' : 'do'
    const target = { serviceId: currentRecord.id, serviceType: kind }
    if (await sendReaction(reaction, way, target)) {
      const toastTexts = classroomKinds[kind].toastsByReaction?.[reaction]
      if (toastTexts) delayedToast.toast(toastTexts[way === 'do' ? 0 : 1])
      await load()
      if (record.value)
        updateListsAfterReaction(kind, record.value, {
          [way === 'do' ? 'done' : 'undone']: reaction,
        })
    }
    pendingReactions.delete(reaction)
  }

  return { has, react }
}
