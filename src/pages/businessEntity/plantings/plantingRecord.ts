import type { Planting } from '@/api/farm/plantingCalls'
import { type ProductClass, wholeClass } from '@/components/sheets/productClass'
import { dayOf } from '@/utils/recordTimes'

/** Dictionary codes: standard and method of a new planting, and the method for animals. */
const usual = { plantStandard: '1', plantMethod: '7' }
const raised = '9'

/** Form data of a planting: all entered values are strings. */
interface PlantingForm extends Partial<Omit<Planting, 'estimatedOutput' | 'plantArea'>> {
  jyztId: string
  name: string
  plantStandard: string
  plantMethod: string
  dkIds: string
  plantPlot: string
  plantTime: string
  preHarvestTime: string
  estimatedOutput: string
  plantArea: string
}

const text = (value: number | string | null | undefined) => String(value ?? '')

/** Returns the form data for a new planting, or for an existing one with all its fields. */
export const plantingFormOf = (
  given: Partial<Planting> | undefined,
  jyztId: string,
): PlantingForm => {
  const edited = given?.id ? given : {}
  return {
    name: '',
    ...usual,
    dkIds: '',
    ...edited,
    jyztId: edited.jyztId ?? jyztId,
    plantPlot: edited.dkIdsStr ?? '',
    plantTime: dayOf(edited.plantTime),
    preHarvestTime: dayOf(edited.preHarvestTime),
    estimatedOutput: text(edited.estimatedOutput),
    plantArea: text(edited.plantArea),
  }
}

type Classified = Partial<Record<'classify' | 'classify1' | 'classify2', string | number | null>>

/** `classify` contains both codes, joined by "/". */
export function classOfPlanting(planting: Classified | undefined): ProductClass {
  const { classify, classify1, classify2 } = planting ?? {}
  const [firstCode, secondCode] = text(classify).split('/')
  return wholeClass({ firstCode, secondCode, firstText: classify1, secondText: classify2 })
}

/** Returns the class in the record's fields. */
export const classFields = ({ firstText, firstCode, secondText, secondCode }: ProductClass) => ({
  cpflText: secondText || firstText,
  cpfl: firstCode,
  pz: secondCode,
  classify: secondCode ? `${firstCode}/${secondCode}` : firstCode,
})

/** Livestock and poultry are neither planted nor sown; other classes keep the current method. */
export const methodFor = ({ firstText }: ProductClass, now: string) =>
  ['家畜类', '家禽类'].includes(firstText) ? raised : now
