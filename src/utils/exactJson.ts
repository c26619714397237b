// A string, or a number with its fraction: strings are matched so that digits in them stay alone.
const tokens = /"(?:[^"\\]|\\.)*"|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g
const longInteger = /^-?\d{16,}$/

/** Long digits that no quote precedes. In a text they may stand after a comma, too: then each token is looked at. */
const bareInteger = /(?:^|[:[,])\s*-?\d{16}/

/** Reads JSON whose ids may have 19 digits: an integer too long for a number stays text. */
export function parseExactJson(text: string): unknown {
  if (!bareInteger.test(text)) return JSON.parse(text)
  return JSON.parse(
    text.replace(tokens, (token) =>
      longInteger.test(token) && !Number.isSafeInteger(Number(token)) ? `"${token}"` : token,
    ),
  )
}
