import type { Planting } from '@/api/farm/plantingCalls'
import { type ProductClass, wholeClass } from '@/components/sheets/productClass'
import { dayOf } from '@/utils/recordTimes'

/** Codes of the dictionaries for standards and ways: what a new planting starts with, and what animals get. */
const usual = { plantStandard: '1', plantMethod: '7' }
const raised = '9'

/** A planting as its form keeps it: everything that is typed or picked is text. */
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

/** The form for a new planting of the entity, or for one that a list handed over, whole. */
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

/** The two codes stand in one text, joined by "/". */
export function classOfPlanting(planting: Classified | undefined): ProductClass {
  const { classify, classify1, classify2 } = planting ?? {}
  const [firstCode, secondCode] = text(classify).split('/')
  return wholeClass({ firstCode, secondCode, firstText: classify1, secondText: classify2 })
}

/** The class as the record keeps it. */
export const classFields = ({ firstText, firstCode, secondText, secondCode }: ProductClass) => ({
  cpflText: secondText || firstText,
  cpfl: firstCode,
  pz: secondCode,
  classify: secondCode ? `${firstCode}/${secondCode}` : firstCode,
})

/** Cattle and poultry are neither planted nor sown; any other class leaves the way as it is. */
export const methodFor = ({ firstText }: ProductClass, now: string) =>
  ['家畜类', '家禽类'].includes(firstText) ? raised : now
