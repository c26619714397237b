import type { Planting } from '@/api/farm/plantingCalls'
import { type ProductClass, toProductClass } from '@/components/sheets/productClass'
import { dayOf } from '@/utils/recordTimes'

/** Dictionary codes: standard and method of a new planting, and the method for livestock and poultry. */
const defaultValues = { plantStandard: '1', plantMethod: '7' }
const livestockMethod = '9'

/** Form data of a planting: all entered values are strings. */
interface PlantingForm extends Partial<Omit<Planting, 'estimatedOutput' | 'plantArea'>> {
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
export const plantingFormOf = (initialRecord: Partial<Planting> | undefined): PlantingForm => {
  const existingRecord = initialRecord?.id ? initialRecord : {}
  return {
    name: '',
    ...defaultValues,
    dkIds: '',
    ...existingRecord,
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

/** Returns a record's product class. `classify` contains the codes of both levels, joined by "/", or only the first. */
export function productClassOf(record: ClassifiedRecord | undefined): ProductClass {
  const { classify, classify1, classify2 } = record ?? {}
  const [firstCode, secondCode] = toText(classify).split('/')
  return toProductClass({ firstCode, secondCode, firstText: classify1, secondText: classify2 })
}

/** Returns the fields in which records store a product class. */
export const toClassFields = ({ firstText, firstCode, secondText, secondCode }: ProductClass) => ({
  cpflText: secondText || firstText,
  cpfl: firstCode,
  pz: secondCode,
  classify: secondCode ? `${firstCode}/${secondCode}` : firstCode,
})

const isLivestock = ({ firstText }: ProductClass) => ['家畜类', '家禽类'].includes(firstText)
const isOtherAnimal = ({ firstText }: ProductClass) =>
  ['其他畜牧业产品', '水产品'].includes(firstText)

/**
 * Returns a function for each change of the product class. It returns the planting method: a fixed one for livestock
 * and poultry, else the current one. If a crop replaces livestock, the method from before is the current one again.
 */
export function createMethodChooser() {
  let cropMethod = defaultValues.plantMethod
  return (newClass: ProductClass, oldClass: ProductClass, currentMethod: string) => {
    if (isLivestock(newClass)) {
      if (!isLivestock(oldClass)) cropMethod = currentMethod
      return livestockMethod
    }
    const isOutdated =
      isLivestock(oldClass) && !isOtherAnimal(newClass) && currentMethod === livestockMethod
    return isOutdated ? cropMethod : currentMethod
  }
}
