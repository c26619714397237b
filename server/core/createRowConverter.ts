import { RequestError } from './reply'

const getTypeName = (value: unknown) =>
  value === null || value === undefined ? 'nothing' : Array.isArray(value) ? 'list' : typeof value

/**
 * Converts the data of requests to the field types of the stored rows: for example, a number becomes a string, and null
 * an empty string. Rejects an object in place of a text, because one wrong row would break all lists that contain it.
 */
export function createRowConverter<Row extends object>(rows: Row[]) {
  const fields = new Set(rows.flatMap((row) => Object.keys(row)))
  const typesByField = new Map(
    [...fields].map((field) => [
      field,
      new Set(rows.map((row) => getTypeName(row[field as keyof Row]))),
    ]),
  )

  function convertValue(field: string, value: unknown) {
    const knownTypes = typesByField.get(field)
    const valueType = getTypeName(value)
    if (!knownTypes || knownTypes.has(valueType)) return value
    if (valueType === 'nothing')
      return knownTypes.has('string') ? '' : knownTypes.has('list') ? [] : value
    if (typeof value !== 'object') {
      if (knownTypes.has('string')) return String(value as string | number | boolean)
      // Accepts strings for numbers, because that is how forms send them.
      if (knownTypes.has('number') || knownTypes.has('boolean')) return value
    }
    throw new RequestError(`请求内容无法识别：${field}`)
  }
  const convertFields = (input: Partial<Row>, fieldNames: Iterable<string>) =>
    Object.fromEntries(
      [...fieldNames].map((field) => [field, convertValue(field, input[field as keyof Row])]),
    ) as Partial<Row>

  return {
    convertChanges: (input: Partial<Row>) => convertFields(input, Object.keys(input)),
    /** Converts a new row. If it lacks a text or list that all other rows have, adds an empty one. */
    convertNewRow: (input: Partial<Row>) =>
      convertFields(input, new Set([...fields, ...Object.keys(input)])),
  }
}
