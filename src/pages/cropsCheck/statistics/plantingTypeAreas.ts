import type { TypeAreas } from '@/api/survey/cropsCheckAuditCalls'
import { readRecord } from '@/app/pageLink'
import { mu } from '../checkRecords/muText'

/** Returns the checked area in mu of each planting type, in the order received. */
export const areaLines = (areas: TypeAreas | null | undefined) =>
  Object.entries(areas ?? {}).map(([type, area]) => ({ type, area: mu(area) }))

/** Returns the areas from the JSON text of an audit record; an empty list if it can't be parsed. */
export const areaLinesIn = (text: string | undefined) => areaLines(readRecord<TypeAreas>(text))
