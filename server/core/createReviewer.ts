import { runLater } from './now'

const reviewDelaySeconds = Number(process.env.FENVALE_REVIEW_SECONDS ?? 10)

/** Records that contain this text are rejected. */
export const rejectedWord = '请驳回'

const rejectionReason = '资料不完整，请补充后重新提交'

/** Field values that a record gets in each state of its review. */
export interface Review<Row> {
  pending: Partial<Row>
  approved: Partial<Row>
  rejected: Partial<Row>
  /** Field for the reason of a rejection. */
  reasonField?: Extract<keyof Row, string>
  /** Called after the decision. */
  onReviewed?: (row: Row) => void
}

/** Simulates the reviewer. Call the returned function with each new or changed record. */
export function createReviewer<Row extends object>({
  pending,
  approved,
  rejected,
  reasonField,
  onReviewed,
}: Review<Row>) {
  const cancelFunctions = new WeakMap<Row, () => void>()

  return (row: Row) => {
    Object.assign(row, pending, reasonField && { [reasonField]: '' })
    cancelFunctions.get(row)?.()
    const decide = () => {
      if (JSON.stringify(row).includes(rejectedWord))
        Object.assign(row, rejected, reasonField && { [reasonField]: rejectionReason })
      else Object.assign(row, approved)
      onReviewed?.(row)
    }
    cancelFunctions.set(row, runLater(reviewDelaySeconds, decide))
  }
}
