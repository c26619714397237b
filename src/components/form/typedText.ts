/** Counts characters as Vant does: a rare character or a simple emoji is one, although its `length` is 2. */
export const countCharacters = (text: string) => [...text].length

/** Truncates text the way native inputs with `maxlength` do: the end of the newly inserted part is dropped. */
export function cutAtCaret(
  text: string,
  caret: number,
  maxLength = Infinity,
  measure = countCharacters,
) {
  const charactersBefore = [...text.slice(0, caret)]
  let excessLength = measure(text) - maxLength
  while (excessLength > 0 && charactersBefore.length)
    excessLength -= measure(charactersBefore.pop()!)
  const keptText = charactersBefore.join('')
  return { text: keptText + text.slice(caret), caret: keptText.length }
}

/** Removes the spaces of an identity or account number, which users copy in groups: "430108 19860521 1234". */
export const removeGroupSpaces = (number: string) =>
  number.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '')

/** Keeps only the digits, for phone numbers and verification codes. Unlike `extractNumber`, removes decimal points. */
export const extractDigits = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** Whether a name has two to four characters, as several forms require. A rare character counts as one. */
export const isShortName = (text: string) => /^.{2,4}$/u.test(text)

/** Converts full-width characters, which Chinese keyboards type, to normal ones, and "。" to a decimal point. */
const normalizeCharacters = (text: string) => text.normalize('NFKC').replace(/。/g, '.').trim()

/** Normalises a copied number or rate, such as "1,000.5" or "4.35％". Any other text stays unchanged. */
export function normalizeNumber(text: string) {
  const normalizedText = normalizeCharacters(text)
  const number = /^-?\d+(,\d{3})+(\.|$)/.test(normalizedText)
    ? normalizedText.replaceAll(',', '')
    : normalizedText
  return /^-?(\d+\.?\d*|\.\d+)%?$/.test(number) ? number : text
}

/**
 * Removes commas that separate thousands, as in "1,000". Any other comma is a decimal point, as some users type it:
 * "10,5" is not 105.
 */
const replaceCommas = (text: string) => text.replace(/,(?=\d{3}(?!\d))/g, '').replace(',', '.')

/**
 * Converts the commas of a typed number. Any other text stays unchanged: removing "万" or "/" would give another amount.
 */
export function convertCommas(text: string) {
  const number = normalizeCharacters(text)
  return /^-?\d[\d,]*(\.\d*)?$/.test(number) ? replaceCommas(number) : text
}

/**
 * Keeps only what can be part of a number, even an incomplete one such as "-" or "8.". A whole number ends at its
 * decimal point, which stays until the field is left: otherwise a typed "10.5" would become 105.
 */
export function extractNumber(text: string, { whole = false, minus = true } = {}) {
  const plainText = replaceCommas(normalizeCharacters(text))
  const sign = minus && !whole && plainText.startsWith('-') ? '-' : ''
  const [integer = '', ...decimals] = plainText.replace(/[^\d.]/g, '').split('.')
  return sign + integer + (decimals.length ? `.${whole ? '' : decimals.join('')}` : '')
}

/**
 * Returns a number that is being typed with its commas; undefined if it has none. Only the digits after a comma show
 * whether it is a decimal point, so it must stay in the field. `hadComma`: whether it was there before the last key.
 */
export function keepTypedCommas(text: string, hadComma: boolean) {
  const typed = normalizeCharacters(text).replace(/[^\d.,]/g, '')
  return /^\d+,$/.test(typed) || (hadComma && typed.includes(',')) ? typed : undefined
}

/** Removes the incomplete end of a number that is being typed: no record can store "8." or "-". */
export const removeIncompleteEnd = (typed: string) =>
  /^-?\.?$/.test(typed) ? '' : typed.replace(/^(-?\d+)\.$/, '$1')

/** Returns the width of a text in Chinese characters: five digits or letters are as wide as three of them. */
export const measureWidth = (text: string) =>
  [...text].reduce((sum, character) => sum + (character > '~' ? 1 : 0.6), 0)
