import type { FarmInput } from '@/api/farm/farmInputCalls'
import { type ProductClass, toProductClass } from '@/components/sheets/productClass'

/** Form data of a farm input: amounts are strings, and only an existing record has an `id`. */
type FarmInputForm = Omit<FarmInput, 'id' | 'number' | 'totalAmount'> & {
  id?: string
  number: string
  totalAmount: string
}

/** Creates the form data: a copy of the stored farm input, or the defaults if it has no `id`. */
export function createFarmInputForm(initialRecord: Partial<FarmInput> | undefined): FarmInputForm {
  const existingRecord = initialRecord?.id ? initialRecord : {}
  return {
    jyztId: '',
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

/** Returns the class of a farm input. If `productTypeVo` is missing, the user must select the class again. */
export function getClassOfInput(record: Partial<FarmInput> | undefined): ProductClass {
  const { classifyVo1, classifyVo2, classify1, classify2 } = record?.productTypeVo ?? {}
  return toProductClass({
    firstText: classifyVo1,
    firstCode: classify1,
    secondText: classifyVo2,
    secondCode: classify2,
  })
}
