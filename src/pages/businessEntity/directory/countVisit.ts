import type { Ref } from 'vue'
import type { EntityRow } from '@/api/people/businessEntityCalls'

/** The card of an entity that the user opens counts him at once. */
export function countVisit(rows: Ref<EntityRow[]>, { id }: EntityRow) {
  rows.value = rows.value.map((row) =>
    row.id === id ? { ...row, viewNum: (Number(row.viewNum) || 0) + 1 } : row,
  )
}
