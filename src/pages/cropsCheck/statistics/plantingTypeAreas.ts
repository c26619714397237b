import type { TypeAreas } from '@/api/survey/cropsCheckAuditCalls'
import { readRecord } from '@/app/pageLink'
import { mu } from '../checkRecords/muText'

/** Checked mu by planting type as lines to show, in the order received. */
export const areaLines = (areas: TypeAreas | null | undefined) =>
  Object.entries(areas ?? {}).map(([type, area]) => ({ type, area: mu(area) }))

/** The same from an audit record's JSON text; one that can't be read has no lines. */
export const areaLinesIn = (text: string | undefined) => areaLines(readRecord<TypeAreas>(text))
