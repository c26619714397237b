/**
 * Writes what the platform says as another server of its kind would: numbers for texts and texts for numbers,
 * times as stamps or in the world's zone, lists of files as their text and the other way round, and null for what is missing and among
 * the rows of a list. It runs in the page as well, so it stands on nothing else.
 */
export function foreignTypes() {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value)

  /** One server writes a field always in the same way. */
  const rewrittenTime = (name: string, text: string) => {
    const moment = Date.parse(`${text.slice(0, 10)}T${text.slice(11) || '00:00:00'}+08:00`)
    return name.length % 2 ? moment : new Date(moment).toISOString().replace('Z', '+0000')
  }
  const isTime = /^\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?$/

  /** Ids are too long for a number. */
  const isFigure = (text: string) => text.length < 16 && String(Number(text)) === text

  const isFileList = /^\["[^"]+\.\w{3,4};?"/
  const isFile = (value: unknown) => typeof value === 'string' && /\.\w{3,4};?$/.test(value)

  const member = (name: string, value: unknown, gaps: boolean): unknown => {
    if (typeof value === 'number') return String(value)
    if (value === '') return null
    if (typeof value !== 'string') return rewritten(value, gaps)
    if (isTime.test(value)) return rewrittenTime(name, value)
    if (isFileList.test(value)) return JSON.parse(value)
    return isFigure(value) ? Number(value) : value
  }

  const rewritten = (value: unknown, gaps: boolean): unknown => {
    if (Array.isArray(value)) {
      if (!value.length) return null
      if (value.every(isFile)) return JSON.stringify(value)
      // Among bare values a null has its place, as in the figures of a chart.
      if (!value.every(isRecord)) return value
      const missing = Object.fromEntries(value.flatMap(Object.keys).map((name) => [name, null]))
      const rows = value.map((row) => rewritten({ ...missing, ...row }, gaps))
      return gaps ? [null, ...rows] : rows
    }
    // Shapes on a map have a standard of their own.
    if (!isRecord(value) || 'coordinates' in value || 'features' in value) return value
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [name, member(name, inner, gaps)]),
    )
  }

  return {
    /** The envelope is the one thing that all servers of the platform write alike; regions come without one. */
    reply: (body: unknown, path: string) => {
      if (isRecord(body) && 'code' in body)
        return { ...(rewritten(body, true) as object), code: body.code }
      return path.includes('/sysRegion/') ? member('', body, true) : body
    },
    /** A record that one page hands to another: what read the reply has closed the gaps. */
    handed: (record: unknown) => rewritten(record, false),
  }
}
