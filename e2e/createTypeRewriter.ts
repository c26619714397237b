/**
 * Creates functions that give replies the types that another server might use: strings for numbers and numbers for
 * strings, times as timestamps or in UTC, file lists as JSON text and the other way round, null for empty values, and a
 * null among the rows of a list. This function also runs in the page, so it must not use anything outside itself.
 */
export function createTypeRewriter() {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value)

  /** Chooses the time format by the field's name, because a server always formats a field the same way. */
  const rewriteTime = (name: string, text: string) => {
    const timestamp = Date.parse(`${text.slice(0, 10)}T${text.slice(11) || '00:00:00'}+08:00`)
    return name.length % 2 ? timestamp : new Date(timestamp).toISOString().replace('Z', '+0000')
  }
  const timePattern = /^\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?$/

  /** Whether a string may be converted to a number. Long digit strings are ids, which would lose precision. */
  const isNumericText = (text: string) => text.length < 16 && String(Number(text)) === text

  const fileListPattern = /^\["[^"]+\.\w{3,4};?"/
  const isFile = (value: unknown) => typeof value === 'string' && /\.\w{3,4};?$/.test(value)

  const rewriteField = (name: string, value: unknown, addNullRows: boolean): unknown => {
    if (typeof value === 'number') return String(value)
    if (value === '') return null
    if (typeof value !== 'string') return rewriteValue(value, addNullRows)
    if (timePattern.test(value)) return rewriteTime(name, value)
    if (fileListPattern.test(value)) return JSON.parse(value)
    return isNumericText(value) ? Number(value) : value
  }

  const rewriteValue = (value: unknown, addNullRows: boolean): unknown => {
    if (Array.isArray(value)) {
      if (!value.length) return null
      if (value.every(isFile)) return JSON.stringify(value)
      // Doesn't change other lists of plain values, such as chart data, where null has a meaning.
      if (!value.every(isRecord)) return value
      const nullFields = Object.fromEntries(value.flatMap(Object.keys).map((name) => [name, null]))
      const rows = value.map((row) => rewriteValue({ ...nullFields, ...row }, addNullRows))
      return addNullRows ? [null, ...rows] : rows
    }
    // Shapes on a map are GeoJSON, which all servers write alike.
    if (!isRecord(value) || 'coordinates' in value || 'features' in value) return value
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [name, rewriteField(name, inner, addNullRows)]),
    )
  }

  return {
    /**
     * Rewrites a reply except for its `code`, which all servers send alike. Of the replies without a `code`, only those
     * with regions are rewritten.
     */
    rewriteReply: (body: unknown, path: string) => {
      if (isRecord(body) && 'code' in body)
        return { ...(rewriteValue(body, true) as object), code: body.code }
      return path.includes('/sysRegion/') ? rewriteField('', body, true) : body
    },
    /**
     * Rewrites a record that one page passes to another. Adds no null rows, because the first page has removed them.
     */
    rewriteRecord: (record: unknown) => rewriteValue(record, false),
  }
}
