const nameOf = (line: string) => line.slice(0, line.indexOf(':')).trim().toLowerCase()

const linesOf = (style: string | null | undefined) =>
  (style ?? '').split(';').filter((line) => line.includes(':'))

/** Returns the value of one property in a `style` string. */
export function styleValue(style: string | null | undefined, property: string) {
  const line = linesOf(style).findLast((line) => nameOf(line) === property)
  return line?.slice(line.indexOf(':') + 1).trim()
}

/** Returns the `style` string with one property set or removed. All else stays as it was written. */
export function withStyleValue(
  style: string | null | undefined,
  property: string,
  value: string | undefined,
) {
  const others = linesOf(style).filter((line) => nameOf(line) !== property)
  return [...others, ...(value ? [`${property}: ${value}`] : [])].join(';') || null
}
