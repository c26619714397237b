import type { Ref } from 'vue'
import type { EntityRow } from '@/api/people/businessEntityCalls'

/** Adds 1 to the view count on the card of an entity that the user opens. */
export function countVisit(rows: Ref<EntityRow[]>, { id }: EntityRow) {
  rows.value = rows.value.map((row) =>
    row.id === id ? { ...row, viewNum: (Number(row.viewNum) || 0) + 1 } : row,
  )
}
