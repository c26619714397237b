import { RequestError } from './reply'

const typeName = (value: unknown) =>
  value === null || value === undefined ? 'nothing' : Array.isArray(value) ? 'list' : typeof value

/**
 * Converts sent data to the types of the stored rows, like a typed server: a number becomes a string, and null an empty
 * string. Rejects any other type, because one wrong row would break all lists that contain it.
 */
export function createRowConverter<Row extends object>(rows: Row[]) {
  const fields = new Set(rows.flatMap((row) => Object.keys(row)))
  const typesByField = new Map(
    [...fields].map((field) => [
      field,
      new Set(rows.map((row) => typeName(row[field as keyof Row]))),
    ]),
  )

  function convertValue(field: string, value: unknown) {
    const knownTypes = typesByField.get(field)
    const kind = typeName(value)
    if (!knownTypes || knownTypes.has(kind)) return value
    if (kind === 'nothing')
      return knownTypes.has('string') ? '' : knownTypes.has('list') ? [] : value
    if (typeof value !== 'object') {
      if (knownTypes.has('string')) return String(value as string | number | boolean)
      // Forms send numbers as strings.
      if (knownTypes.has('number') || knownTypes.has('boolean')) return value
    }
    throw new RequestError(`请求内容无法识别：${field}`)
  }
  const convertFields = (sent: Partial<Row>, names: Iterable<string>) =>
    Object.fromEntries(
      [...names].map((field) => [field, convertValue(field, sent[field as keyof Row])]),
    ) as Partial<Row>

  return {
    convertChanges: (sent: Partial<Row>) => convertFields(sent, Object.keys(sent)),
    /** Converts a new row, and adds the fields that other rows have. */
    convertNewRow: (sent: Partial<Row>) =>
      convertFields(sent, new Set([...fields, ...Object.keys(sent)])),
  }
}
