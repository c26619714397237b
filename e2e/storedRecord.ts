export type StoredRecord = Record<string, unknown>

const unchangedValuePattern = /^\d{11,}$|^\d{4}[-/]\d|^https?:|\.(svg|jpe?g|png|mp4)$|^[[{]/

/**
 * Makes a value look like old data from other apps: strings of at least 250 characters, text instead of numbers or
 * known codes, numbers as strings, and null instead of empty strings. Ids, phone numbers, times, file URLs and shapes
 * don't change.
 */
function ageValue(value: unknown) {
  if (typeof value === 'number') return String(value)
  if (value === '' || value === undefined) return null
  if (typeof value !== 'string' || unchangedValuePattern.test(value)) return value
  return isNaN(Number(value)) ? value.padEnd(250, `，${value}`) : '约6.5-8'
}

/** Returns a record with the flaws of old data (see `ageValue`), except in the members of `validMembers`. */
export const ageRecord = (record: StoredRecord, validMembers: object = {}): StoredRecord =>
  Object.fromEntries(
    Object.entries(record).map(([name, member]) => [
      name,
      name in validMembers ? member : ageValue(member),
    ]),
  )

export const isRecord = (value: unknown): value is StoredRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Returns the same string for values that servers treat alike: a number and its string; a date and its midnight; null,
 * an empty string and an empty list.
 */
const normalizeValue = (value: unknown) =>
  (typeof value === 'string' ? value : JSON.stringify(value ?? ''))
    .replace(/^(\[\]|"")$/, '')
    .replace(/ 00:00:00$/, '')

/** Whether a form sends back the value that it loaded. Ignores members that aren't sent: the server keeps them. */
function isUnchanged(loadedValue: unknown, sentValue: unknown): boolean {
  if (isRecord(sentValue) && isRecord(loadedValue))
    return Object.entries(sentValue).every(([name, member]) =>
      isUnchanged(loadedValue[name], member),
    )
  if (Array.isArray(sentValue) && Array.isArray(loadedValue))
    return (
      sentValue.length === loadedValue.length &&
      sentValue.every((item, index) => isUnchanged(loadedValue[index], item))
    )
  return normalizeValue(loadedValue) === normalizeValue(sentValue)
}

/** Returns the members whose sent value differs from the loaded one, with both values. */
export const findChanges = (loadedRecord: StoredRecord, sentRecord: StoredRecord) =>
  Object.entries(sentRecord)
    .filter(([name, member]) => name in loadedRecord && !isUnchanged(loadedRecord[name], member))
    .map(([name, member]) => ({
      name,
      change: `${name}: ${normalizeValue(loadedRecord[name]).slice(0, 60)} became ${normalizeValue(member).slice(0, 60)}`,
    }))
