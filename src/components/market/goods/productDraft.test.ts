import { expect, test } from 'vitest'
import type { DictItem } from '@/api/platform/dictionary'
import { buildRecord, classOfProduct, createDraft, getSurplusError } from './productDraft'

const createEntry = (dictCode: string, label: string, children: DictItem[] = []): DictItem => ({
  id: dictCode,
  dictCode,
  label,
  children,
})
const tree = [createEntry('0103', '果品', [createEntry('010301', '柑橘')])]

test.each([
  ['', '500', undefined],
  ['300', '500', undefined],
  ['400', '500', '剩余产量编辑不能大于原剩余产量300'],
  ['600', '500', '剩余产量不能大于预计总产量'],
])(
  'with 300 of 500 jin left, checks a new remaining yield of "%s" out of "%s"',
  (surplus, estimated, error) => {
    const stored = { estimatedOutput: 500, surplusProduction: 300 }
    expect(getSurplusError(surplus, estimated, stored)).toBe(error)
  },
)

test('without a stored total yield, the remaining yield is only compared with the new total', () => {
  expect(
    getSurplusError('400', '500', { estimatedOutput: 0, surplusProduction: 300 }),
  ).toBeUndefined()
})

test.each([
  [{ cpfl: '0103', pz: '010301', cpflText: '' }, ['果品', '柑橘']],
  [{ cpfl: '0103', pz: 'image', cpflText: '' }, ['果品', '']],
  [{ cpfl: '0999', pz: '', cpflText: '' }, ['', '']],
  [{ cpfl: '0999', pz: '', cpflText: '旧分类' }, ['旧分类', '']],
])('returns the class names of %o', (product, names) => {
  const { firstText, secondText } = classOfProduct(tree, product)
  expect([firstText, secondText]).toEqual(names)
})

test('saves the custom unit instead of "其他", but leaves the draft unchanged for a retry', () => {
  const draft = createDraft({ id: '7', cldw: '其他', otherdw: '筐' })
  const productClass = classOfProduct(tree, { cpfl: '0103', pz: '010301', cpflText: '' })
  expect(buildRecord(draft, productClass, ['/1.jpg'])).toMatchObject({
    ...{ id: '7', cldw: '筐', otherdw: '筐', pictureUrl: ['/1.jpg'] },
    ...{ cpfl: '0103', pz: '010301', cpflText: '柑橘' },
  })
  expect(draft.cldw).toBe('其他')
})

test.each([
  [undefined, '', '500'],
  [undefined, '20', '20'],
  ['7', '', ''],
])(
  'only for a new product, an empty remaining yield becomes the total yield',
  (id, surplusProduction, savedSurplus) => {
    const draft = createDraft({ id, estimatedOutput: 500, surplusProduction })
    const productClass = classOfProduct(tree, { cpfl: '0103', pz: '', cpflText: '' })
    expect(buildRecord(draft, productClass, [])).toMatchObject({ surplusProduction: savedSurplus })
  },
)
