/** Whether a title contains the search text, in the same case. A record without a title is never listed. */
export const matchesSearch = (title: string, search: string) => !!title && title.includes(search)

/**
 * Splits a text at each occurrence of the search text, in any case. The occurrences are shown as the user typed them.
 */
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
