import type { ServiceType } from '@/api/farm/classroomCalls'
import { callListeners } from '@/app/events'
import { classroomKinds, type Reaction } from './classroomKinds'
import { getSharedList } from './sharedLists'

/**
 * Updates the shared lists after a record was reloaded: replaces it in `relatedLists`, and adds it to the user's likes
 * or favourites, or removes it there. `addedReaction` or `removedReaction` is what the user has just changed; after a
 * comment, both are missing.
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
    // If the list already contains the record, the other lists are assumed to be up to date too.
    if (addedReaction && otherRows.length < list.value.length) return
    list.value = addedReaction ? [record, ...otherRows] : otherRows
  }
  for (const name of relatedLists) {
    const list = getSharedList<Row>(name)
    list.value = list.value.map((row) => (isOtherRecord(row) ? row : record))
  }
  if (eventType) callListeners('upData', { type: eventType })
}
