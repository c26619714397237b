const excerptLength = 33

/** Returns the beginning of a long text, for rows with one or two lines. */
export function excerpt(text: string | null | undefined) {
  if (!text || text.length <= excerptLength) return text ?? ''
  // Removes half of a surrogate pair, which would show as a box.
  return `${text.slice(0, excerptLength).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** Shared, because creating a formatter for each call takes twenty times as long. */
const thousandsFormatter = new Intl.NumberFormat('en-US')

/** Formats an amount with thousands separators. Its decimals stay as given, and so does text such as "面议". */
export function formatThousands(amount: number | string | null | undefined) {
  if (!amount) return 0
  if (Number.isNaN(Number(amount))) return amount
  const [, decimals, ...more] = String(amount).split('.')
  const whole = thousandsFormatter.format(Math.trunc(Number(amount)))
  return decimals !== undefined && !more.length ? `${whole}.${decimals}` : whole
}
