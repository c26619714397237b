const excerptLength = 33

/** Shortens a text to 33 characters and "...", for rows with one or two lines. */
export function toExcerpt(text: string | null | undefined) {
  if (!text || text.length <= excerptLength) return text ?? ''
  // Removes half of a surrogate pair, which would show as a box.
  return `${text.slice(0, excerptLength).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** Shared, because creating a formatter for each call takes twenty times as long. */
const thousandsFormatter = new Intl.NumberFormat('en-US')

/** Formats an amount with thousands separators. Its decimals stay unchanged, and so does text such as "面议". */
export function formatThousands(amount: number | string | null | undefined) {
  if (!amount) return 0
  if (Number.isNaN(Number(amount))) return amount
  const [, decimals, ...extraParts] = String(amount).split('.')
  const wholePart = thousandsFormatter.format(Math.trunc(Number(amount)))
  return decimals !== undefined && !extraParts.length ? `${wholePart}.${decimals}` : wholePart
}
