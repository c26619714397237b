/** Truncates a text that is too wide and appends "..."; always keeps the first character. */
export function cutToWidth(text: string, width: number, measure: (text: string) => number) {
  if (measure(text) <= width) return text
  const letters = [...text]
  const fits = (count: number) => measure(`${letters.slice(0, count).join('')}...`) <= width
  let count = 1
  while (fits(count + 1)) count++
  return `${letters.slice(0, count).join('')}...`
}
