import { Refusal } from './reply'

const kindOf = (value: unknown) =>
  value === null || value === undefined ? 'nothing' : Array.isArray(value) ? 'list' : typeof value

/**
 * Gives what is sent the types that the stored rows have, as a typed server does: a number becomes a text, and
 * nothing an empty one. What fits none of them is refused: one odd row would break all lists that it is in.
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
      // Forms send numbers as texts.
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
    /** With all that other rows have. */
    whole: (sent: Partial<Row>) => fitting(sent, new Set([...fields, ...Object.keys(sent)])),
  }
}
