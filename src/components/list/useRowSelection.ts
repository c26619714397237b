import { computed, shallowRef } from 'vue'

interface Row {
  id: string
}

export const includesRow = (rows: Row[], { id }: Row) => rows.some((row) => row.id === id)

/** Removes the row if the list contains it, otherwise appends it. Returns a new list. */
export const toggleRow = <Item extends Row>(rows: Item[], row: Item) =>
  includesRow(rows, row) ? rows.filter(({ id }) => id !== row.id) : [...rows, row]

/**
 * Multiple selection in a list of `SelectableRow`s. It stores whole rows, so a row stays selected when a search or
 * filter hides it.
 */
export function useRowSelection<Item extends Row>(initialRows: Item[] = []) {
  const selectedRows = shallowRef(initialRows)
  return {
    selectedRows,
    isSelected: (row: Item) => includesRow(selectedRows.value, row),
    toggle: (row: Item) => (selectedRows.value = toggleRow(selectedRows.value, row)),
    /** Whether the selection differs from the initial one. */
    hasChanged: computed(
      () =>
        selectedRows.value.length !== initialRows.length ||
        !initialRows.every((row) => includesRow(selectedRows.value, row)),
    ),
  }
}
