import { computed, shallowRef } from 'vue'

interface Row {
  id: string
}

export const holds = (rows: Row[], { id }: Row) => rows.some((row) => row.id === id)

/** Returns the rows without this one or, if it wasn't among them, with it at the end. */
export const toggled = <Item extends Row>(rows: Item[], row: Item) =>
  holds(rows, row) ? rows.filter(({ id }) => id !== row.id) : [...rows, row]

/**
 * The rows that the user picks in a list, for a `PickCard`. Each pick keeps its whole row, so it survives searches,
 * filters and pages that aren't loaded.
 */
export function usePicks<Item extends Row>(before: Item[] = []) {
  const rows = shallowRef(before)
  return {
    rows,
    has: (row: Item) => holds(rows.value, row),
    toggle: (row: Item) => (rows.value = toggled(rows.value, row)),
    /** Whether the picks differ from the initial ones. */
    changed: computed(
      () => rows.value.length !== before.length || !before.every((row) => holds(rows.value, row)),
    ),
  }
}
