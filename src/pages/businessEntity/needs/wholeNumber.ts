import { extractNumber } from '@/components/form/typedText'

/** Formats the typed text of a count: cuts off decimals, and clears a number with a leading zero, such as "05". */
export function formatWholeNumber(text: string) {
  const digits = extractNumber(text, { whole: true })
  return /^0\d/.test(digits) ? '' : digits
}
