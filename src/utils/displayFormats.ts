const excerptLength = 33

/** The start of a long text, for rows that have room for a line or two. */
export function excerpt(text: string | null | undefined) {
  if (!text || text.length <= excerptLength) return text ?? ''
  // A rare character takes two units; half of one would show as a box.
  return `${text.slice(0, excerptLength).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** Made once: a number that finds its own way of writing takes twenty times as long. */
const thousands = new Intl.NumberFormat('en-US')

/** An amount with thousands separators; its decimals stay as they were written, and so do words such as "面议". */
export function withThousands(amount: number | string | null | undefined) {
  if (!amount) return 0
  if (Number.isNaN(Number(amount))) return amount
  const [, decimals, ...more] = String(amount).split('.')
  const whole = thousands.format(Math.trunc(Number(amount)))
  return decimals !== undefined && !more.length ? `${whole}.${decimals}` : whole
}
