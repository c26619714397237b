/*
 * Checks the limit for abbreviating: exactly 10,000 stays as it is, while 12,345 is divided by
 * 10,000 and cut to "1.23".
 */
import { expect, test } from 'vitest'
import { getOverviewFigures } from './overviewFigures'

test.each([
  [undefined, 0, '亩'],
  [12.5, 12.5, '亩'],
  [10_000, 10_000, '亩'],
  [12_345, '1.23', '万亩'],
])(
  'for a `dkTotalArea` of %s, returns the value %s with the unit "%s"',
  (dkTotalArea, value, unit) => {
    // The first figure is the total plot area.
    expect(getOverviewFigures({ dkTotalArea })[0]).toMatchObject({ value, unit })
  },
)
