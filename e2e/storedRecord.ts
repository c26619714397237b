export type StoredRecord = Record<string, unknown>

const lasting = /^\d{11,}$|^\d{4}[-/]\d|^https?:|\.(svg|jpe?g|png|mp4)$|^[[{]/

/**
 * A member as years of other apps and hands left it: texts longer than any field lets one type, texts where
 * numbers or known codes are expected, numbers as texts, and null for what is empty. Ids, phone numbers,
 * times, addresses of files and shapes stay.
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

/** Servers take a number and its text alike, a day and its midnight, and so null, an empty text and an empty list. */
const plain = (value: unknown) =>
  (typeof value === 'string' ? value : JSON.stringify(value ?? ''))
    .replace(/^(\[\]|"")$/, '')
    .replace(/ 00:00:00$/, '')

/** What is not sent stays as it is stored. */
function isKept(came: unknown, sent: unknown): boolean {
  if (isRecord(sent) && isRecord(came))
    return Object.entries(sent).every(([name, member]) => isKept(came[name], member))
  if (Array.isArray(sent) && Array.isArray(came))
    return sent.length === came.length && sent.every((item, place) => isKept(came[place], item))
  return plain(came) === plain(sent)
}

/** Names the members that are not sent as they came, each with both values. */
export const changesIn = (came: StoredRecord, sent: StoredRecord) =>
  Object.entries(sent)
    .filter(([name, member]) => name in came && !isKept(came[name], member))
    .map(([name, member]) => ({
      name,
      change: `${name}: ${plain(came[name]).slice(0, 60)} became ${plain(member).slice(0, 60)}`,
    }))
