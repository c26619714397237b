/** A phone that can be sent an SMS code. */
export const isMobilePhone = (phone: string) => /^1[3-9]\d{9}$/.test(phone)
