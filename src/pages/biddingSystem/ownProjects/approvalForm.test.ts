import { expect, test } from 'vitest'
import { getFormPath } from './approvalForm'

test.each([
  ['林权', '油茶林', 'wordPdf/lq/'],
  ['其他涉农产权', '宅基地', 'wordPdf/zjd/'],
  ['农村集体经营性资产', '厂房', 'wordPdf/jyxzc/'],
  ['农业类知识产权', '商标权', 'tJyglLrfsq/getSQB'],
  [undefined, undefined, 'tJyglLrfsq/getSQB'],
])(
  'returns the path of the approval form if `jypzText` is %s and `twolxText` is %s',
  (jypzText, twolxText, path) => {
    expect(getFormPath({ jypzText, twolxText })).toContain(path)
  },
)
