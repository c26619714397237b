import { expect, test } from 'vitest'
import { showsOnlyTotals } from './showsOnlyTotals'

test('no flag, however it is written, shows all', () => {
  const shown = [undefined, null, '', 0, '0', 'false', false, 1, '2', true].map((checkPermission) =>
    showsOnlyTotals({ checkPermission }),
  )
  expect(shown).toEqual([...Array<boolean>(7).fill(false), true, true, true])
})
