import type { Product } from '@/api/market/entityProductCalls'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'
import { createTextChoices } from '../../form/choice'
import { classOf, noClass, type ProductClass, wholeClass } from '../../sheets/productClass'

const customUnit = '其他'
export const units = createTextChoices(['箱', '盒', '包', '袋', '瓶', '斤', '升', customUnit])
export const saleMethods = createTextChoices(['入园采摘', '网上订购', '送货上门', '其他'])

export const hasCustomUnit = ({ cldw }: Pick<Product, 'cldw'>) => cldw === customUnit

/** Product as edited in the form; a new one has no `id` yet. */
export interface ProductDraft extends Omit<Product, 'id'> {
  id?: string
  otherdw: string
}

const toText = (value: number | string | null | undefined) => String(value ?? '')

/** Adds defaults for missing fields. A stored product keeps every field of its record. */
export const createDraft = (known: Partial<Product>): ProductDraft => ({
  jyztid: '',
  jyztmc: '',
  mc: '',
  cpfl: '',
  cpflText: '',
  pz: '',
  otherfl: '',
  cldw: '',
  xsfs: '',
  saleStartTime: '',
  saleEndTime: '',
  xszt: '',
  nclDw: '',
  wz: '',
  jd: '',
  wd: '',
  cpms: '',
  lxr: '',
  lxdh: '',
  bz: '',
  compId: 0,
  deleteFlag: 0,
  harvestId: '',
  traceSourceId: '',
  ...known,
  otherdw: known.otherdw ?? '',
  pictureUrl: known.pictureUrl ?? [],
  cpsl: toText(known.cpsl),
  cpjg: toText(known.cpjg),
  estimatedOutput: toText(known.estimatedOutput),
  surplusProduction: toText(known.surplusProduction),
})

/** Returns the product's class with its names, which the record may lack. */
export function classOfProduct(
  tree: DictItem[],
  { cpfl: firstCode, pz, cpflText }: Pick<Product, 'cpfl' | 'pz' | 'cpflText'>,
): ProductClass {
  // Old records hold the media type in `pz`.
  const secondCode = ['image', 'video'].includes(pz) ? '' : pz
  const first = findDictItem(tree, firstCode)
  const second = findDictItem(first?.children, secondCode)
  if (first && (second || !secondCode)) return classOf(first, second)
  if (!cpflText) return noClass
  const name = secondCode ? { secondText: cpflText } : { firstText: cpflText }
  return wholeClass({ firstCode, secondCode, ...name })
}

/** Returns the record to send. The draft stays unchanged, for a retry after an error. */
export function buildRecord(draft: ProductDraft, productClass: ProductClass, pictureUrl: string[]) {
  const { firstText, firstCode, secondText, secondCode } = productClass
  const { otherfl, otherdw } = draft
  return {
    ...draft,
    cpfl: firstCode,
    pz: secondCode,
    cpflText: secondText || firstText,
    cldw: (hasCustomUnit(draft) && otherdw) || draft.cldw,
    ...(firstCode === '19' && otherfl && { otherType: otherfl }),
    // By default, a new product's whole yield remains: an empty remaining yield would read as sold out.
    ...(!draft.id && { surplusProduction: draft.surplusProduction || draft.estimatedOutput }),
    pictureUrl,
  }
}

/** Yields in jin, as they were stored before an edit. */
type StoredYields = Partial<Pick<Product, 'estimatedOutput' | 'surplusProduction'>>

/** Returns the error message if the remaining yield is wrong. An empty one is valid. */
export function getSurplusError(surplus: string, estimated: number | string, stored: StoredYields) {
  if (!surplus) return undefined
  if (Number(surplus) > Number(estimated)) return '剩余产量不能大于预计总产量'
  const storedSurplus = stored.surplusProduction ?? ''
  const isFixed = Number(stored.estimatedOutput) && storedSurplus !== ''
  return isFixed && Number(surplus) > Number(storedSurplus)
    ? `剩余产量编辑不能大于原剩余产量${storedSurplus}`
    : undefined
}
