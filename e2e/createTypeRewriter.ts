/**
 * Rewrites replies with the types that another server might use: strings for numbers and numbers for strings, times as
 * timestamps or in UTC, file lists as JSON text and the other way round, null for missing values, and a null among the
 * rows of a list. It also runs in the page, so it must not use anything outside this function.
 */
export function createTypeRewriter() {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value)

  /** The field name determines the format, because a server always formats a field the same way. */
  const rewriteTime = (name: string, text: string) => {
    const moment = Date.parse(`${text.slice(0, 10)}T${text.slice(11) || '00:00:00'}+08:00`)
    return name.length % 2 ? moment : new Date(moment).toISOString().replace('Z', '+0000')
  }
  const timePattern = /^\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?$/

  /** Whether a string may be converted to a number. Ids are too long. */
  const isNumericText = (text: string) => text.length < 16 && String(Number(text)) === text

  const fileListPattern = /^\["[^"]+\.\w{3,4};?"/
  const isFile = (value: unknown) => typeof value === 'string' && /\.\w{3,4};?$/.test(value)

  const rewriteField = (name: string, value: unknown, gaps: boolean): unknown => {
    if (typeof value === 'number') return String(value)
    if (value === '') return null
    if (typeof value !== 'string') return rewriteValue(value, gaps)
    if (timePattern.test(value)) return rewriteTime(name, value)
    if (fileListPattern.test(value)) return JSON.parse(value)
    return isNumericText(value) ? Number(value) : value
  }

  const rewriteValue = (value: unknown, gaps: boolean): unknown => {
    if (Array.isArray(value)) {
      if (!value.length) return null
      if (value.every(isFile)) return JSON.stringify(value)
      // Keeps lists of plain values, where null has a meaning, as in chart data.
      if (!value.every(isRecord)) return value
      const nullFields = Object.fromEntries(value.flatMap(Object.keys).map((name) => [name, null]))
      const rows = value.map((row) => rewriteValue({ ...nullFields, ...row }, gaps))
      return gaps ? [null, ...rows] : rows
    }
    // Shapes on a map are GeoJSON, which all servers write alike.
    if (!isRecord(value) || 'coordinates' in value || 'features' in value) return value
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [name, rewriteField(name, inner, gaps)]),
    )
  }

  return {
    /** Rewrites a reply except for its `code`, which all servers send alike. Replies with regions have no `code`. */
    rewriteReply: (body: unknown, path: string) => {
      if (isRecord(body) && 'code' in body)
        return { ...(rewriteValue(body, true) as object), code: body.code }
      return path.includes('/sysRegion/') ? rewriteField('', body, true) : body
    },
    /**
     * Rewrites a record that one page passes to another. Adds no null rows, because the app has already removed them.
     */
    rewriteRecord: (record: unknown) => rewriteValue(record, false),
  }
}
