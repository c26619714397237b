import type { FarmInput } from '@/api/farm/farmInputCalls'
import { type ProductClass, wholeClass } from '@/components/sheets/productClass'

/** A farm input as its form keeps it: amounts are text. Only an edited one has an `id`. */
type InputForm = Omit<FarmInput, 'id' | 'number' | 'totalAmount'> & {
  id?: string
  number: string
  totalAmount: string
}

/** The form for a new input of the entity, or for one that the list handed over, whole. */
export function inputFormOf(given: Partial<FarmInput> | undefined, jyztId: string): InputForm {
  const edited = given?.id ? given : {}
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
    ...edited,
    unit: edited.unit || '克',
    number: String(edited.number ?? ''),
    totalAmount: String(edited.totalAmount ?? ''),
    plantPlot: edited.dkIdsStr ?? '',
    pictures: edited.pictures ?? [],
  }
}

/** Without what the server tells of the class it must be chosen again. */
export function classOfInput(given: Partial<FarmInput> | undefined): ProductClass {
  const { classifyVo1, classifyVo2, classify1, classify2 } = given?.productTypeVo ?? {}
  return wholeClass({
    firstText: classifyVo1,
    firstCode: classify1,
    secondText: classifyVo2,
    secondCode: classify2,
  })
}
