/** Whether a title contains the search text; case-sensitive. A record without a title never matches. */
export const matchesSearch = (title: string, search: string) => !!title && title.includes(search)

/**
 * Splits a text at each match of the search text, ignoring case. Matches are replaced by `search`, so they may change
 * between upper and lower case.
 */
export function splitByMatch(text: string, search: string) {
  if (!search) return [{ text, isMatch: false }]
  const escapedSearch = search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return text
    .split(new RegExp(`(${escapedSearch})`, 'i'))
    .map((part, index) =>
      index % 2 ? { text: search, isMatch: true } : { text: part, isMatch: false },
    )
    .filter((part) => part.text)
}
