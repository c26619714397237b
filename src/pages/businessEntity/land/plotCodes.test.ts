import { expect, test } from 'vitest'
import { getChangedCodes, plotDictionaries } from './plotCodes'

const noEntries = Object.fromEntries(plotDictionaries.map((name) => [name, []]))
const dictionaries = {
  ...(noEntries as unknown as Parameters<typeof getChangedCodes>[2]),
  土地类型: [{ label: '旱地', dictCode: '03' }],
  资源性质: [{ label: '四荒地', dictCode: '148' }],
}
const plot = { landType: '水田', landTypeCode: '01', zyxz: '承包地', zyxzCode: '149', tdytCode: '' }

test.each([
  ['an unchanged plot', plot, {}, {}],
  [
    'changed labels of a plot',
    plot,
    { landType: '旱地', zyxz: '148', tdyt: '林下养殖' },
    { landTypeCode: '03', zyxzCode: '148', tdytCode: '' },
  ],
  ['land without codes', { landType: '水田' }, { landType: '旱地' }, {}],
])('updates the codes of %s', (_, storedLand, changes, codes) =>
  expect(getChangedCodes(storedLand, { ...storedLand, ...changes }, dictionaries)).toEqual(codes),
)
