import { withThousands } from '@/utils/displayFormats'
import { dayOrTime, type RecordTime } from '@/utils/recordTimes'
type Value = string | number | null | undefined

/** One line of a record, such as ["联系人:", "谷立秋"]. */
export type Line = [label: string, value: Value]

/** What a list tells of a record: enough to find it; the rest stands in its form. */
export interface RecordSummary {
  title: string
  /** A photo's address, for records that have one; empty where nobody added it. */
  picture?: string
  /** Those without a value are left out. */
  facts: Line[]
  /** The number that people look for, such as what it cost. */
  figure?: { label: string; value: Value; unit?: string }
}

export const isTold = (value: Value): value is string | number =>
  value !== undefined && value !== null && value !== ''

/** A quantity with its unit; empty where nobody told one. */
export const withUnit = (quantity: Value, unit: string) =>
  isTold(quantity) ? `${withThousands(quantity)}${unit}` : ''

/** From one day to another; either may be missing. */
export const period = (first: RecordTime, last: RecordTime) =>
  [first, last].map(dayOrTime).filter(Boolean).join(' 至 ')
