import { expect, test } from 'vitest'
import { usePicks } from './usePicks'

test('picks keep their rows and their order, and know whether anything changed', () => {
  const [rice, tea] = [{ id: '1' }, { id: '2' }]
  const picks = usePicks([rice])
  picks.toggle({ id: '1' })
  expect(picks.changed.value).toBe(true)
  picks.toggle(rice)
  expect(picks.changed.value).toBe(false)
  picks.toggle(tea)
  expect(picks.rows.value).toEqual([rice, tea])
  expect(picks.changed.value).toBe(true)
})
