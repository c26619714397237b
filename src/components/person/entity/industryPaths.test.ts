import { expect, test } from 'vitest'
import { getIndustryPaths } from './industryPaths'

const tree = [
  {
    dictCode: '01',
    label: '农业',
    children: [
      { dictCode: '0101', label: '谷物', children: [{ dictCode: '010102', label: '小麦' }] },
      { dictCode: '0102', label: '蔬菜' },
    ],
  },
  { dictCode: '02', label: '林业' },
]

test.each([
  ['["02","0102","010102"]', ['林业', '农业/蔬菜', '农业/谷物/小麦']],
  // Levels missing from the dictionary are left out. A code whose length isn't 2, 4 or 6 matches nothing.
  ['["010199","010"]', ['农业/谷物']],
  ['[]', []],
  ['', []],
  [null, []],
  ['not a list', []],
])('returns the industry paths for the stored value %j', (codes, paths) => {
  expect(getIndustryPaths(codes, tree)).toEqual(paths)
})
