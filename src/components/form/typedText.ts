/** As people count, and the kit does: an emoji is one sign. */
export const lengthOf = (text: string) => [...text].length

/** Cuts a text that is too long as a browser's own fields do: what was just put in loses its end. */
export function cutAtCaret(text: string, caret: number, longest = Infinity, measure = lengthOf) {
  const before = [...text.slice(0, caret)]
  let extra = measure(text) - longest
  while (extra > 0 && before.length) extra -= measure(before.pop()!)
  const kept = before.join('')
  return { text: kept + text.slice(caret), caret: kept.length }
}

/** An identity or account number, which people copy in groups: "430108 19860521 1234". */
export const ungrouped = (number: string) => number.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '')

/** For a code that was sent or shown: unlike a number it knows no point. */
export const digitsIn = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** Two to four characters, as several services take a person's name. A rare one counts once. */
export const isShortName = (text: string) => /^.{2,4}$/u.test(text)

/** Keyboards for Chinese write wide digits, and 。 for a point. */
const plainSigns = (text: string) => text.normalize('NFKC').replace(/。/g, '.').trim()

/** A number or a rate as people copy it, "1,000.5" or "4.35％". Any other text stays as it is. */
export function plainNumber(text: string) {
  const signs = plainSigns(text)
  const number = /^-?\d+(,\d{3})+(\.|$)/.test(signs) ? signs.replaceAll(',', '') : signs
  return /^-?(\d+\.?\d*|\.\d+)%?$/.test(number) ? number : text
}

/**
 * What is left of a typed text where only a number may stand, maybe half written, as "-" or "8." A whole number ends at
 * its point, and keeps that until the field is left: otherwise the 5 of a typed "10.5" would make it 105.
 */
export function numberIn(text: string, { whole = false, minus = true } = {}) {
  // Some write a comma for the point: "10,5" is not 105.
  const plain = plainSigns(text).replace(/,(?=\d\d?(?!\d))/, '.')
  const sign = minus && !whole && plain.startsWith('-') ? '-' : ''
  const [integer = '', ...decimals] = plain.replace(/[^\d.]/g, '').split('.')
  return sign + integer + (decimals.length ? `.${whole ? '' : decimals.join('')}` : '')
}

/** A number that is being typed, without what is still open: no record can hold "8." or "-". */
export const soFar = (typed: string) =>
  /^-?\.?$/.test(typed) ? '' : typed.replace(/^(-?\d+)\.$/, '$1')

/** In Chinese characters; of digits and letters five take the place of three. */
export const widthOf = (text: string) =>
  [...text].reduce((sum, sign) => sum + (sign > '~' ? 1 : 0.6), 0)
