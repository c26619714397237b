/** Whether a text holds what was searched, letter by letter. A record without a name is never listed. */
export const isListed = (title: string, search: string) => !!title && title.includes(search)

/** A text in parts, with each occurrence of what was searched as it was typed. */
export function marked(text: string, search: string) {
  if (!search) return [{ text, found: false }]
  const literally = search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return text
    .split(new RegExp(`(${literally})`, 'i'))
    .map((part, index) =>
      index % 2 ? { text: search, found: true } : { text: part, found: false },
    )
    .filter((part) => part.text)
}
