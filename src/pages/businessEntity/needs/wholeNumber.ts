import { extractNumber } from '@/components/form/typedText'

/** Formats the text of a count field: "10.50" counts as 10, and a number such as "05" is cleared. */
export function wholeNumber(text: string) {
  const digits = extractNumber(text, { whole: true })
  return /^0\d/.test(digits) ? '' : digits
}
