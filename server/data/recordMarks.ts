import { people } from '../core/people'
import { seededRandom } from './seededRandom'

type MarkedRecord = { id: string }

/**
 * Stores which users have marked which records, for favourites, likes and follows. Some marks exist from the start.
 * `count` is the record's field with the number of marks.
 */
export function createMarkStore<Row extends MarkedRecord>(
  kind: string,
  rows: Row[],
  count?: Extract<keyof Row, string>,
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
    set(userId: string, row: Row, marked: boolean) {
      if (has(userId, row) === marked) return
      markKeys[marked ? 'add' : 'delete'](`${userId} ${row.id}`)
      if (count) Object.assign(row, { [count]: Number(row[count]) + (marked ? 1 : -1) })
    },
  }
}
