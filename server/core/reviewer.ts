import { later } from './now'

/** The wait in seconds. */
const wait = Number(process.env.FENVALE_REVIEW_SECONDS ?? 10)

/** A record whose texts hold this is refused. */
export const refusedWord = '请驳回'

const opinion = '资料不完整，请补充后重新提交'

/** How one kind of record tells what became of it. */
export interface Review<Row> {
  waiting: Partial<Row>
  passed: Partial<Row>
  refused: Partial<Row>
  /** The field that takes the reason of a refusal. */
  reason?: Extract<keyof Row, string>
  /** What else follows from the decision. */
  then?: (row: Row) => void
}

/** Plays the person who passes or refuses records: hand it each new or changed one. */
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
