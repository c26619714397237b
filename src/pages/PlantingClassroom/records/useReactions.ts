import type { Ref } from 'vue'
import {
  collectEntry,
  likeEntry,
  type ReactionTarget,
  type ServiceType,
  uncollectEntry,
  unlikeEntry,
} from '@/api/farm/classroomCalls'
import { laterToast, noAnswer, toast } from '@/app/messages'
import { mayGoOn } from '@/components/person/loginPrompt'
import { afterReaction } from './afterReaction'
import { classroomKinds, type Reaction } from './classroomKinds'

interface Reacted {
  id: string
  isLike?: number | string
  isCollect?: number | string
}

const calls = {
  like: { do: likeEntry, undo: unlikeEntry },
  collect: { do: collectEntry, undo: uncollectEntry },
}

/** Adds or removes a like or a collection. Returns whether the server has done it. */
export async function sendReaction(reaction: Reaction, way: 'do' | 'undo', target: ReactionTarget) {
  try {
    return (await calls[reaction][way](target)).code === 200
  } catch {
    toast(noAnswer)
    return false
  }
}

export const loginQuestion = { content: '用户未登录，是否前去登录？' }

/** The server marks what the user has liked or collected with 0. */
const isZero = (mark?: number | string) => String(mark) === '0'

/**
 * Handles likes and collections of the record on a page. Afterwards the record is loaded again, so that states and
 * counts always come from the server.
 */
export function useReactions<Row extends Reacted>(
  kind: ServiceType,
  { record, load }: { record: Ref<Row | undefined>; load: () => Promise<void> },
) {
  const sending = new Set<Reaction>()
  const has = (reaction: Reaction) =>
    isZero(reaction === 'like' ? record.value?.isLike : record.value?.isCollect)

  async function react(reaction: Reaction) {
    const shown = record.value
    if (!shown || sending.has(reaction) || !mayGoOn(loginQuestion)) return
    sending.add(reaction)
    const way = has(reaction) ? 'undo' : 'do'
    const target = { serviceId: shown.id, serviceType: kind }
    if (await sendReaction(reaction, way, target)) {
      const said = classroomKinds[kind].said?.[reaction]
      if (said) laterToast.toast(said[way === 'do' ? 0 : 1])
      await load()
      if (record.value)
        afterReaction(kind, record.value, { [way === 'do' ? 'done' : 'undone']: reaction })
    }
    sending.delete(reaction)
  }

  return { has, react }
}
