import { later } from './now'

/** Delay of a review, in seconds. */
const wait = Number(process.env.FENVALE_REVIEW_SECONDS ?? 10)

/** Records that contain this text are rejected. */
export const refusedWord = '请驳回'

const opinion = '资料不完整，请补充后重新提交'

/** Fields that a kind of record gets in each state of its review. */
export interface Review<Row> {
  waiting: Partial<Row>
  passed: Partial<Row>
  refused: Partial<Row>
  /** Field for the reason of a rejection. */
  reason?: Extract<keyof Row, string>
  /** Called after the decision. */
  then?: (row: Row) => void
}

/** Simulates the reviewer. Call the returned function with each new or changed record. */
export function reviewer<Row extends object>({
  waiting,
  passed,
  refused,
  reason,
  then,
}: Review<Row>) {
  const decisions = new WeakMap<Row, () => void>()

  return (row: Row) => {
    Object.assign(row, waiting, reason && { [reason]: '' })
    decisions.get(row)?.()
    const decide = () => {
      if (JSON.stringify(row).includes(refusedWord))
        Object.assign(row, refused, reason && { [reason]: opinion })
      else Object.assign(row, passed)
      then?.(row)
    }
    decisions.set(row, later(wait, decide))
  }
}
