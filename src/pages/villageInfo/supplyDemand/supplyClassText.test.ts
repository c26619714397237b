import { expect, test } from 'vitest'
import { supplyClassText } from './supplyClassText'

test.each([
  ['{"firstLabel":"农产品","secondLabel":"蔬菜"}', '农产品/蔬菜'],
  ['{"firstLabel":"农产品"}', '农产品'],
  ['', ''],
  ['{"first', ''],
])('formats the supply class in %j', (text, shown) => expect(supplyClassText(text)).toBe(shown))
