import type { ServiceType } from '@/api/farm/classroomCalls'
import { emit } from '@/app/events'
import { classroomKinds, type Reaction } from './classroomKinds'
import { getSharedList } from './sharedLists'

/**
 * Updates the lists below a detail page with its reloaded record. `done` and `undone` name the user's reaction; a
 * comment is neither.
 */
export function updateListsAfterReaction<Row extends { id: string }>(
  kind: ServiceType,
  record: Row,
  { done, undone }: { done?: Reaction; undone?: Reaction } = {},
) {
  const { own, shownIn, event } = classroomKinds[kind]
  const isOther = ({ id }: { id: string }) => id !== record.id
  const reaction = done ?? undone
  if (own && reaction) {
    const list = getSharedList<Row>(own[reaction])
    const others = list.value.filter(isOther)
    // If the record is there already, the other lists are up to date too.
    if (done && others.length < list.value.length) return
    list.value = done ? [record, ...others] : others
  }
  for (const name of shownIn) {
    const list = getSharedList<Row>(name)
    list.value = list.value.map((row) => (isOther(row) ? row : record))
  }
  if (event) emit('upData', { type: event })
}
