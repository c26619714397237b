/**
 * The addresses in a record's text of files: a JSON list or one plain address. What follows a ";" in
 * an address is none of it.
 */
export function storedAddresses(text: string | null | undefined): string[] {
  if (!text) return []
  let list: unknown = [text]
  if (text.startsWith('[')) {
    try {
      list = JSON.parse(text)
    } catch {
      return []
    }
  }
  return (list as unknown[]).flatMap((entry) => {
    const address = typeof entry === 'string' && entry.split(';')[0]
    return address || []
  })
}
