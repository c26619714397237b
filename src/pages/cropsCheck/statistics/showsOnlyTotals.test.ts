import { expect, test } from 'vitest'
import { showsOnlyTotals } from './showsOnlyTotals'

test('shows all figures if the flag is missing or false, whether it is a boolean, number or string', () => {
  const results = [undefined, null, '', 0, '0', 'false', false, 1, '2', true].map(
    (checkPermission) => showsOnlyTotals({ checkPermission }),
  )
  expect(results).toEqual([...Array<boolean>(7).fill(false), true, true, true])
})
