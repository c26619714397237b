import { Refusal } from './reply'

const kindOf = (value: unknown) =>
  value === null || value === undefined ? 'nothing' : Array.isArray(value) ? 'list' : typeof value

/**
 * Converts sent data to the types of the stored rows, like a typed server: a number becomes a string, and null an empty
 * string. Rejects any other type, because one wrong row would break all lists that contain it.
 */
export function asStored<Row extends object>(rows: Row[]) {
  const fields = new Set(rows.flatMap((row) => Object.keys(row)))
  const kinds = new Map(
    [...fields].map((field) => [
      field,
      new Set(rows.map((row) => kindOf(row[field as keyof Row]))),
    ]),
  )

  function fit(field: string, value: unknown) {
    const known = kinds.get(field)
    const kind = kindOf(value)
    if (!known || known.has(kind)) return value
    if (kind === 'nothing') return known.has('string') ? '' : known.has('list') ? [] : value
    if (typeof value !== 'object') {
      if (known.has('string')) return String(value as string | number | boolean)
      // Forms send numbers as strings.
      if (known.has('number') || known.has('boolean')) return value
    }
    throw new Refusal(`请求内容无法识别：${field}`)
  }
  const fitting = (sent: Partial<Row>, names: Iterable<string>) =>
    Object.fromEntries(
      [...names].map((field) => [field, fit(field, sent[field as keyof Row])]),
    ) as Partial<Row>

  return {
    changes: (sent: Partial<Row>) => fitting(sent, Object.keys(sent)),
    /** Converts a new row, and adds the fields that other rows have. */
    whole: (sent: Partial<Row>) => fitting(sent, new Set([...fields, ...Object.keys(sent)])),
  }
}
