/** A phone that can be sent an SMS code. */
export const isMobilePhone = (phone: string) => /^1[3-9]\d{9}$/.test(phone)

/** Where somebody can be called: a mobile phone, a landline with its area code, or a service number. */
export const telephone =
  /^(?:1[3-9]\d{9}|0\d{2,3}-?\d{7,8}|400[016-9]\d{6}|400-[016-9]\d{2}-\d{4})$/

/**
 * A number as others write or copy it: "138 0013 8000", "+86 138…", in wide digits, or with the invisible marks that
 * an iPhone copies along. Any text that can't be a telephone stays as it is.
 */
export function plainPhone(text: string) {
  const number = text
    .normalize('NFKC')
    .replace(/[\s()\p{Cf}]/gu, '')
    .replace(/\p{Pd}/gu, '-')
  const mobile = number.replaceAll('-', '').replace(/^(?:\+|00)?86/, '')
  if (isMobilePhone(mobile)) return mobile
  const halfTyped = /^1\d{0,10}$/
  return telephone.test(number) || halfTyped.test(number) ? number : text
}
