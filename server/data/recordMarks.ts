import { people } from '../core/people'
import { seededRandom } from './seededRandom'

type MarkedRecord = { id: string }

/**
 * Stores which users have marked which records, for example as favourites. Some marks exist from the start.
 * `countField` is the record's field that contains its number of marks.
 */
export function createMarkStore<Row extends MarkedRecord>(
  kind: string,
  rows: Row[],
  countField?: Extract<keyof Row, string>,
) {
  const markKeys = new Set(
    people.flatMap(({ userId }) =>
      rows
        .filter(({ id }) => seededRandom(kind, userId, id) < 0.08)
        .map(({ id }) => `${userId} ${id}`),
    ),
  )
  const has = (userId: string | undefined, { id }: MarkedRecord) => markKeys.has(`${userId} ${id}`)

  return {
    has,
    set(userId: string, row: Row, isMarked: boolean) {
      if (has(userId, row) === isMarked) return
      markKeys[isMarked ? 'add' : 'delete'](`${userId} ${row.id}`)
      if (countField)
        Object.assign(row, { [countField]: Number(row[countField]) + (isMarked ? 1 : -1) })
    },
  }
}
