// Matches strings and numbers. Strings are included so that digits inside them stay unchanged.
const tokenPattern = /"(?:[^"\\]|\\.)*"|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g
const longIntegerPattern = /^-?\d{16,}$/

/** Quick check for long integers. It may also match digits in a string, which the check of each token then excludes. */
const bareIntegerPattern = /(?:^|[:[,])\s*-?\d{16}/

/** Parses JSON whose ids may have 19 digits: an integer that is too large for a number becomes a string. */
export function parseExactJson(text: string): unknown {
  if (!bareIntegerPattern.test(text)) return JSON.parse(text)
  return JSON.parse(
    text.replace(tokenPattern, (token) =>
      longIntegerPattern.test(token) && !Number.isSafeInteger(Number(token)) ? `"${token}"` : token,
    ),
  )
}
