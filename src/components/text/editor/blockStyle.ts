const propertyNameOf = (line: string) => line.slice(0, line.indexOf(':')).trim().toLowerCase()

const declarationsOf = (style: string | null | undefined) =>
  (style ?? '').split(';').filter((line) => line.includes(':'))

/** Returns the value of one property in a `style` string. */
export function getStyleValue(style: string | null | undefined, property: string) {
  const line = declarationsOf(style).findLast((line) => propertyNameOf(line) === property)
  return line?.slice(line.indexOf(':') + 1).trim()
}

/** Returns the `style` string with one property set, or removed if `value` is undefined. The rest stays unchanged. */
export function withStyleValue(
  style: string | null | undefined,
  property: string,
  value: string | undefined,
) {
  const others = declarationsOf(style).filter((line) => propertyNameOf(line) !== property)
  return [...others, ...(value ? [`${property}: ${value}`] : [])].join(';') || null
}
