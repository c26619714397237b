import type { ServiceType } from '@/api/farm/classroomCalls'
import { emit } from '@/app/events'
import { classroomKinds, type Reaction } from './classroomKinds'
import { getSharedList } from './sharedLists'

/**
 * Updates the lists on the pages below with a reloaded record. `done`: reaction just added; `undone`: removed. Comments
 * pass neither.
 */
export function updateListsAfterReaction<Row extends { id: string }>(
  kind: ServiceType,
  record: Row,
  { done, undone }: { done?: Reaction; undone?: Reaction } = {},
) {
  const { ownLists, relatedLists, event } = classroomKinds[kind]
  const isOther = ({ id }: { id: string }) => id !== record.id
  const reaction = done ?? undone
  if (ownLists && reaction) {
    const list = getSharedList<Row>(ownLists[reaction])
    const others = list.value.filter(isOther)
    // If this list already has the record, the others are up to date too.
    if (done && others.length < list.value.length) return
    list.value = done ? [record, ...others] : others
  }
  for (const name of relatedLists) {
    const list = getSharedList<Row>(name)
    list.value = list.value.map((row) => (isOther(row) ? row : record))
  }
  if (event) emit('upData', { type: event })
}
