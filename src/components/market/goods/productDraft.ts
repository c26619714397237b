import type { Product } from '@/api/market/entityProductCalls'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'
import { createTextChoices } from '../../form/choice'
import {
  createProductClass,
  emptyClass,
  type ProductClass,
  toProductClass,
} from '../../sheets/productClass'

const customUnitOption = '其他'
export const units = createTextChoices(['箱', '盒', '包', '袋', '瓶', '斤', '升', customUnitOption])
export const saleMethods = createTextChoices(['入园采摘', '网上订购', '送货上门', '其他'])

export const hasCustomUnit = ({ cldw }: Pick<Product, 'cldw'>) => cldw === customUnitOption

/** Product as edited in the form; a new one has no `id` yet. */
export interface ProductDraft extends Omit<Product, 'id'> {
  id?: string
  otherdw: string
}

const toText = (value: number | string | null | undefined) => String(value ?? '')

/** Creates a draft with defaults for missing fields. A stored product keeps every field of its record. */
export const createDraft = (knownFields: Partial<Product>): ProductDraft => ({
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
  ...knownFields,
  otherdw: knownFields.otherdw ?? '',
  pictureUrl: knownFields.pictureUrl ?? [],
  cpsl: toText(knownFields.cpsl),
  cpjg: toText(knownFields.cpjg),
  estimatedOutput: toText(knownFields.estimatedOutput),
  surplusProduction: toText(knownFields.surplusProduction),
})

/** Returns a product's class, if possible with the names from the dictionary `tree`: the record may lack them. */
export function classOfProduct(
  tree: DictItem[],
  { cpfl: firstCode, pz, cpflText }: Pick<Product, 'cpfl' | 'pz' | 'cpflText'>,
): ProductClass {
  // Some old records hold the media type in `pz`.
  const secondCode = ['image', 'video'].includes(pz) ? '' : pz
  const firstClass = findDictItem(tree, firstCode)
  const secondClass = findDictItem(firstClass?.children, secondCode)
  if (firstClass && (secondClass || !secondCode)) return createProductClass(firstClass, secondClass)
  if (!cpflText) return emptyClass
  const name = secondCode ? { secondText: cpflText } : { firstText: cpflText }
  return toProductClass({ firstCode, secondCode, ...name })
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
    // A new product without a remaining yield would appear sold out, so the whole yield remains by default.
    ...(!draft.id && { surplusProduction: draft.surplusProduction || draft.estimatedOutput }),
    pictureUrl,
  }
}

/** Yields in jin, as they were stored before an edit. */
type StoredYields = Partial<Pick<Product, 'estimatedOutput' | 'surplusProduction'>>

/** Returns an error message if the remaining yield (`surplus`) is too high. An empty yield is valid. */
export function getSurplusError(
  surplus: string,
  estimatedOutput: number | string,
  storedYields: StoredYields,
) {
  if (!surplus) return undefined
  if (Number(surplus) > Number(estimatedOutput)) return '剩余产量不能大于预计总产量'
  const storedSurplus = storedYields.surplusProduction ?? ''
  const hasStoredYields = Number(storedYields.estimatedOutput) && storedSurplus !== ''
  return hasStoredYields && Number(surplus) > Number(storedSurplus)
    ? `剩余产量编辑不能大于原剩余产量${storedSurplus}`
    : undefined
}
