import { extractNumber } from '@/components/form/typedText'

/** Formats a typed count: removes digits after a decimal point, and clears numbers with a leading zero ("05"). */
export function formatWholeNumber(text: string) {
  const digits = extractNumber(text, { whole: true })
  return /^0\d/.test(digits) ? '' : digits
}
