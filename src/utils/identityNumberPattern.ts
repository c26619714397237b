/** Matches ID card numbers: region, date of birth, three digits, and a check digit, which isn't verified. */
export const identityNumberPattern =
  /^[1-9]\d{5}(?:18|19|20)\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/
