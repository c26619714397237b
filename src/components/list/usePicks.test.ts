/*
 * Takes one list of picks through removal, return and growth.
 */
import { expect, test } from 'vitest'
import { usePicks } from './usePicks'

test('selected rows keep their order, and a changed selection is detected', () => {
  const [rice, tea] = [{ id: '1' }, { id: '2' }]
  const picks = usePicks([rice])
  // Another object with the same id removes the row, since rows are matched by id.
  picks.toggle({ id: '1' })
  expect(picks.changed.value).toBe(true)
  picks.toggle(rice)
  expect(picks.changed.value).toBe(false)
  picks.toggle(tea)
  expect(picks.rows.value).toEqual([rice, tea])
  expect(picks.changed.value).toBe(true)
})
