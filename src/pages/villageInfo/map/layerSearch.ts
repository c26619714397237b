/** Whether a title contains the search text, case-sensitive. A record without a title never matches. */
export const matchesSearch = (title: string, search: string) => !!title && title.includes(search)

/** Splits a text at each match of the search text, ignoring case. Matches are replaced by the search text as typed. */
export function splitByMatch(text: string, search: string) {
  if (!search) return [{ text, found: false }]
  const escapedSearch = search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return text
    .split(new RegExp(`(${escapedSearch})`, 'i'))
    .map((part, index) =>
      index % 2 ? { text: search, found: true } : { text: part, found: false },
    )
    .filter((part) => part.text)
}
