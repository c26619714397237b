/** A phone that can be sent an SMS code. */
export const isMobilePhone = (phone: string) => /^1[3-9]\d{9}$/.test(phone)

/** Where somebody can be called: a mobile phone, a landline with its area code, or a service number. */
export const telephone =
  /^(?:1[3-9]\d{9}|0\d{2,3}-?\d{7,8}|400[016-9]\d{6}|400-[016-9]\d{2}-\d{4})$/
