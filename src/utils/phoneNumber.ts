/** Whether a phone number can receive an SMS code. */
export const isMobilePhone = (phone: string) => /^1[3-9]\d{9}$/.test(phone)

/** Matches mobile numbers, landlines with an area code, and 400 numbers. */
export const phonePattern =
  /^(?:1[3-9]\d{9}|0\d{2,3}-?\d{7,8}|400[016-9]\d{6}|400-[016-9]\d{2}-\d{4})$/

/**
 * Removes the formatting that typing or copying adds to a phone number: "138 0013 8000", "+86 138…", full-width digits,
 * and the invisible characters that iPhones copy. Text that can't be a phone number stays unchanged.
 */
export function normalizePhone(text: string) {
  const number = text
    .normalize('NFKC')
    .replace(/[\s()\p{Cf}]/gu, '')
    .replace(/\p{Pd}/gu, '-')
  const mobile = number.replaceAll('-', '').replace(/^(?:\+|00)?86/, '')
  if (isMobilePhone(mobile)) return mobile
  const incompleteMobilePattern = /^1\d{0,10}$/
  return phonePattern.test(number) || incompleteMobilePattern.test(number) ? number : text
}
