import { formatThousands } from '@/utils/displayFormats'
import { formatDateOrTime, type RecordTime } from '@/utils/recordTimes'
type Value = string | number | null | undefined

/** One line of a record, such as ["联系人:", "谷立秋"]. */
export type Line = [label: string, value: Value]

/** Summary of a record in a list: enough to recognise it. The page that a tap opens shows the rest. */
export interface RecordSummary {
  title: string
  /** Photo URL, for kinds of records with photos; empty if none was added. */
  picture?: string
  /** Facts without a value are not shown. */
  facts: Line[]
  /** Most important number, such as the cost. */
  keyFigure?: { label: string; value: Value; unit?: string }
}

export const hasValue = (value: Value): value is string | number =>
  value !== undefined && value !== null && value !== ''

/** Formats a quantity with its unit; returns an empty string if the quantity is missing. */
export const formatWithUnit = (quantity: Value, unit: string | null | undefined) =>
  hasValue(quantity) ? `${formatThousands(quantity)}${unit ?? ''}` : ''

/** Formats a period; either end may be missing. */
export const formatPeriod = (first: RecordTime, last: RecordTime) =>
  [first, last].map(formatDateOrTime).filter(Boolean).join(' 至 ')
