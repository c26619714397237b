/*
 * Moves a selection away from its initial row, back to it and beyond.
 */
import { expect, test } from 'vitest'
import { useRowSelection } from './useRowSelection'

test('a selected row is appended, and `hasChanged` compares the selection with the initial one', () => {
  const [rice, tea] = [{ id: '1' }, { id: '2' }]
  const picks = useRowSelection([rice])
  // The id alone decides, so this new object empties the selection, and its length of 0 differs
  // from 1.
  picks.toggle({ id: '1' })
  expect(picks.hasChanged.value).toBe(true)
  picks.toggle(rice)
  expect(picks.hasChanged.value).toBe(false)
  picks.toggle(tea)
  expect(picks.selectedRows.value).toEqual([rice, tea])
  expect(picks.hasChanged.value).toBe(true)
})
