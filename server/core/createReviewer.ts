import { runLater } from './now'

/** Delay of a review, in seconds. */
const reviewSeconds = Number(process.env.FENVALE_REVIEW_SECONDS ?? 10)

/** Records that contain this text are rejected. */
export const rejectedWord = '请驳回'

const rejectionReason = '资料不完整，请补充后重新提交'

/** Field values that a record gets in each state of its review. */
export interface Review<Row> {
  waiting: Partial<Row>
  passed: Partial<Row>
  refused: Partial<Row>
  /** Field for the reason of a rejection. */
  reasonField?: Extract<keyof Row, string>
  /** Called after the decision. */
  onReviewed?: (row: Row) => void
}

/** Simulates the reviewer. Call the returned function with each new or changed record. */
export function createReviewer<Row extends object>({
  waiting,
  passed,
  refused,
  reasonField,
  onReviewed,
}: Review<Row>) {
  const decisions = new WeakMap<Row, () => void>()

  return (row: Row) => {
    Object.assign(row, waiting, reasonField && { [reasonField]: '' })
    decisions.get(row)?.()
    const decide = () => {
      if (JSON.stringify(row).includes(rejectedWord))
        Object.assign(row, refused, reasonField && { [reasonField]: rejectionReason })
      else Object.assign(row, passed)
      onReviewed?.(row)
    }
    decisions.set(row, runLater(reviewSeconds, decide))
  }
}
