import type { ServiceType } from '@/api/farm/classroomCalls'
import { emit } from '@/app/events'
import { classroomKinds, type Reaction } from './classroomKinds'
import { getSharedList } from './sharedLists'

/**
 * Replaces a record in all shared lists after it was reloaded. `addedReaction` or `removedReaction` is what the user
 * has just changed; after a comment, both are missing.
 */
export function updateListsAfterReaction<Row extends { id: string }>(
  kind: ServiceType,
  record: Row,
  { addedReaction, removedReaction }: { addedReaction?: Reaction; removedReaction?: Reaction } = {},
) {
  const { ownLists, relatedLists, eventType } = classroomKinds[kind]
  const isOtherRecord = ({ id }: { id: string }) => id !== record.id
  const reaction = addedReaction ?? removedReaction
  if (ownLists && reaction) {
    const list = getSharedList<Row>(ownLists[reaction])
    const otherRows = list.value.filter(isOtherRecord)
    // The list already contains the record, so the other lists are up to date too.
    if (addedReaction && otherRows.length < list.value.length) return
    list.value = addedReaction ? [record, ...otherRows] : otherRows
  }
  for (const name of relatedLists) {
    const list = getSharedList<Row>(name)
    list.value = list.value.map((row) => (isOtherRecord(row) ? row : record))
  }
  if (eventType) emit('upData', { type: eventType })
}
