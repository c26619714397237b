/** What a field for a count keeps of a text: its digits, as long as they make a whole number. */
export function wholeNumber(text: string) {
  const digits = text.replace(/\D/g, '')
  return /^0\d/.test(digits) ? '' : digits
}
