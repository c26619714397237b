import { expect, test } from 'vitest'
import { showsOnlyTotals } from './showsOnlyTotals'

test('a missing or false flag, in any format, shows all figures', () => {
  const shown = [undefined, null, '', 0, '0', 'false', false, 1, '2', true].map((checkPermission) =>
    showsOnlyTotals({ checkPermission }),
  )
  expect(shown).toEqual([...Array<boolean>(7).fill(false), true, true, true])
})
