import type { TypeAreas } from '@/api/survey/cropsCheckAuditCalls'
import { readRecord } from '@/app/pageLink'
import { formatMu } from '../checkRecords/formatMu'

/** Returns the formatted area in mu of each planting type, in the server's order. */
export const formatTypeAreas = (areas: TypeAreas | null | undefined) =>
  Object.entries(areas ?? {}).map(([type, area]) => ({ type, area: formatMu(area) }))

/** Returns the areas from the JSON text of an audit record; an empty list if it can't be parsed. */
export const parseTypeAreas = (text: string | undefined) =>
  formatTypeAreas(readRecord<TypeAreas>(text))
