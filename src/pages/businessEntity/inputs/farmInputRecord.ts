import type { FarmInput } from '@/api/farm/farmInputCalls'
import { type ProductClass, wholeClass } from '@/components/sheets/productClass'

/** Form data of a farm input: amounts are strings, and only an existing record has an `id`. */
type InputForm = Omit<FarmInput, 'id' | 'number' | 'totalAmount'> & {
  id?: string
  number: string
  totalAmount: string
}

/** Returns the form data for a new input, or for an existing one with all its fields. */
export function inputFormOf(given: Partial<FarmInput> | undefined, jyztId: string): InputForm {
  const existingRecord = given?.id ? given : {}
  return {
    jyztId,
    cpfl: '',
    pz: '',
    cpflText: '',
    classifyId: '',
    name: '',
    dkIds: '',
    purchaseTime: '',
    remark: '',
    ...existingRecord,
    unit: existingRecord.unit || '克',
    number: String(existingRecord.number ?? ''),
    totalAmount: String(existingRecord.totalAmount ?? ''),
    plantPlot: existingRecord.dkIdsStr ?? '',
    pictures: existingRecord.pictures ?? [],
  }
}

/** Without `productTypeVo`, the class is empty and must be selected again. */
export function classOfInput(given: Partial<FarmInput> | undefined): ProductClass {
  const { classifyVo1, classifyVo2, classify1, classify2 } = given?.productTypeVo ?? {}
  return wholeClass({
    firstText: classifyVo1,
    firstCode: classify1,
    secondText: classifyVo2,
    secondCode: classify2,
  })
}
