import type { Planting } from '@/api/farm/plantingCalls'
import { type ProductClass, wholeClass } from '@/components/sheets/productClass'
import { dayOf } from '@/utils/recordTimes'

/** Dictionary codes: standard and method of a new planting, and the method for animals. */
const defaultValues = { plantStandard: '1', plantMethod: '7' }
const livestockMethod = '9'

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

const toText = (value: number | string | null | undefined) => String(value ?? '')

/** Returns the form data for a new planting, or for an existing one with all its fields. */
export const plantingFormOf = (
  given: Partial<Planting> | undefined,
  jyztId: string,
): PlantingForm => {
  const existingRecord = given?.id ? given : {}
  return {
    name: '',
    ...defaultValues,
    dkIds: '',
    ...existingRecord,
    jyztId: existingRecord.jyztId ?? jyztId,
    plantPlot: existingRecord.dkIdsStr ?? '',
    plantTime: dayOf(existingRecord.plantTime),
    preHarvestTime: dayOf(existingRecord.preHarvestTime),
    estimatedOutput: toText(existingRecord.estimatedOutput),
    plantArea: toText(existingRecord.plantArea),
  }
}

type ClassifiedRecord = Partial<
  Record<'classify' | 'classify1' | 'classify2', string | number | null>
>

/** `classify` contains both codes, joined by "/". */
export function classOfPlanting(planting: ClassifiedRecord | undefined): ProductClass {
  const { classify, classify1, classify2 } = planting ?? {}
  const [firstCode, secondCode] = toText(classify).split('/')
  return wholeClass({ firstCode, secondCode, firstText: classify1, secondText: classify2 })
}

/** Returns the record fields for a class. */
export const classFields = ({ firstText, firstCode, secondText, secondCode }: ProductClass) => ({
  cpflText: secondText || firstText,
  cpfl: firstCode,
  pz: secondCode,
  classify: secondCode ? `${firstCode}/${secondCode}` : firstCode,
})

/** Livestock and poultry are neither planted nor sown; other classes keep the current method. */
export const methodFor = ({ firstText }: ProductClass, now: string) =>
  ['家畜类', '家禽类'].includes(firstText) ? livestockMethod : now
