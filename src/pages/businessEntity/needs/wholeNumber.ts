import { numberIn } from '@/components/form/typedText'

/** What a field for a count keeps of a text: "10.50" is ten, and what begins with a 0 is no count. */
export function wholeNumber(text: string) {
  const digits = numberIn(text, { whole: true })
  return /^0\d/.test(digits) ? '' : digits
}
