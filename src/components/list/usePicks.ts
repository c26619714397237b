import { computed, shallowRef } from 'vue'

interface Row {
  id: string
}

export const holds = (rows: Row[], { id }: Row) => rows.some((row) => row.id === id)

/** The rows without this one, or with it at their end. */
export const toggled = <Item extends Row>(rows: Item[], row: Item) =>
  holds(rows, row) ? rows.filter(({ id }) => id !== row.id) : [...rows, row]

/**
 * What the user ticks in a list, for a `PickCard`. Each pick keeps its row: it outlasts searches, filters and
 * pages that aren't loaded.
 */
export function usePicks<Item extends Row>(before: Item[] = []) {
  const rows = shallowRef(before)
  return {
    rows,
    has: (row: Item) => holds(rows.value, row),
    toggle: (row: Item) => (rows.value = toggled(rows.value, row)),
    /** Others are picked than at first. */
    changed: computed(
      () => rows.value.length !== before.length || !before.every((row) => holds(rows.value, row)),
    ),
  }
}
