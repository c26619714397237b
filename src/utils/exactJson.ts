// Matches strings and numbers. Strings are included so that digits inside them stay unchanged.
const tokenPattern = /"(?:[^"\\]|\\.)*"|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g
const longInteger = /^-?\d{16,}$/

/** Quickly detects long integers. It may also match digits after a comma in a string; then each token is checked. */
const bareInteger = /(?:^|[:[,])\s*-?\d{16}/

/** Parses JSON whose ids may have 19 digits: an integer that is too large for a number becomes a string. */
export function parseExactJson(text: string): unknown {
  if (!bareInteger.test(text)) return JSON.parse(text)
  return JSON.parse(
    text.replace(tokenPattern, (token) =>
      longInteger.test(token) && !Number.isSafeInteger(Number(token)) ? `"${token}"` : token,
    ),
  )
}
