export type StoredRecord = Record<string, unknown>

const lasting = /^\d{11,}$|^\d{4}[-/]\d|^https?:|\.(svg|jpe?g|png|mp4)$|^[[{]/

/**
 * Makes a value look like old data from other apps: strings longer than any field allows, text instead of numbers or
 * known codes, numbers as strings, and null instead of empty. Ids, phone numbers, times, file URLs and shapes stay as
 * they are.
 */
function aged(member: unknown) {
  if (typeof member === 'number') return String(member)
  if (member === '' || member === undefined) return null
  if (typeof member !== 'string' || lasting.test(member)) return member
  return isNaN(Number(member)) ? member.padEnd(250, `，${member}`) : '约6.5-8'
}

/** Members in `valid` stay as they are. */
export const agedRecord = (record: StoredRecord, valid: object = {}): StoredRecord =>
  Object.fromEntries(
    Object.entries(record).map(([name, member]) => [name, name in valid ? member : aged(member)]),
  )

export const isRecord = (value: unknown): value is StoredRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Normalizes values that servers treat alike: a number and its string; a date and its midnight; null, an empty string
 * and an empty list.
 */
const plain = (value: unknown) =>
  (typeof value === 'string' ? value : JSON.stringify(value ?? ''))
    .replace(/^(\[\]|"")$/, '')
    .replace(/ 00:00:00$/, '')

/** Whether a value is sent as it was loaded. Members that aren't sent keep their stored value. */
function isKept(came: unknown, sent: unknown): boolean {
  if (isRecord(sent) && isRecord(came))
    return Object.entries(sent).every(([name, member]) => isKept(came[name], member))
  if (Array.isArray(sent) && Array.isArray(came))
    return sent.length === came.length && sent.every((item, place) => isKept(came[place], item))
  return plain(came) === plain(sent)
}

/** Returns the members that are sent with another value than they were loaded with, with both values. */
export const changesIn = (came: StoredRecord, sent: StoredRecord) =>
  Object.entries(sent)
    .filter(([name, member]) => name in came && !isKept(came[name], member))
    .map(([name, member]) => ({
      name,
      change: `${name}: ${plain(came[name]).slice(0, 60)} became ${plain(member).slice(0, 60)}`,
    }))
