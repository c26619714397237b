import { computed, shallowRef } from 'vue'

interface Row {
  id: string
}

export const includesRow = (rows: Row[], { id }: Row) => rows.some((row) => row.id === id)

/** Returns the rows without this one, or with it appended if it was missing. */
export const toggleRow = <Item extends Row>(rows: Item[], row: Item) =>
  includesRow(rows, row) ? rows.filter(({ id }) => id !== row.id) : [...rows, row]

/**
 * The rows that the user picks in a list, for a `PickCard`. Each pick keeps its whole row, so it survives searches,
 * filters and pages that aren't loaded.
 */
export function usePicks<Item extends Row>(initialRows: Item[] = []) {
  const rows = shallowRef(initialRows)
  return {
    rows,
    has: (row: Item) => includesRow(rows.value, row),
    toggle: (row: Item) => (rows.value = toggleRow(rows.value, row)),
    /** Whether the picks differ from the initial ones. */
    changed: computed(
      () =>
        rows.value.length !== initialRows.length ||
        !initialRows.every((row) => includesRow(rows.value, row)),
    ),
  }
}
