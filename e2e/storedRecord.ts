export type StoredRecord = Record<string, unknown>

const keptPattern = /^\d{11,}$|^\d{4}[-/]\d|^https?:|\.(svg|jpe?g|png|mp4)$|^[[{]/

/**
 * Makes a value look like old data from other apps: strings longer than any field allows, text instead of numbers or
 * known codes, numbers as strings, and null instead of empty. Ids, phone numbers, times, file URLs and shapes stay as
 * they are.
 */
function ageValue(member: unknown) {
  if (typeof member === 'number') return String(member)
  if (member === '' || member === undefined) return null
  if (typeof member !== 'string' || keptPattern.test(member)) return member
  return isNaN(Number(member)) ? member.padEnd(250, `，${member}`) : '约6.5-8'
}

/** Members in `valid` stay as they are. */
export const ageRecord = (record: StoredRecord, valid: object = {}): StoredRecord =>
  Object.fromEntries(
    Object.entries(record).map(([name, member]) => [
      name,
      name in valid ? member : ageValue(member),
    ]),
  )

export const isRecord = (value: unknown): value is StoredRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Normalizes values that servers treat alike: a number and its string; a date and its midnight; null, an empty string
 * and an empty list.
 */
const normalizeValue = (value: unknown) =>
  (typeof value === 'string' ? value : JSON.stringify(value ?? ''))
    .replace(/^(\[\]|"")$/, '')
    .replace(/ 00:00:00$/, '')

/** Whether a value is sent unchanged. Members that aren't sent keep their stored value. */
function isUnchanged(loadedValue: unknown, sentValue: unknown): boolean {
  if (isRecord(sentValue) && isRecord(loadedValue))
    return Object.entries(sentValue).every(([name, member]) =>
      isUnchanged(loadedValue[name], member),
    )
  if (Array.isArray(sentValue) && Array.isArray(loadedValue))
    return (
      sentValue.length === loadedValue.length &&
      sentValue.every((item, place) => isUnchanged(loadedValue[place], item))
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
