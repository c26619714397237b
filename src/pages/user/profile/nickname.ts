export const longestNickname = 12

/** Characters that take two places count twice; none is cut in half. */
export const fitNickname = (text: string) =>
  text.slice(0, longestNickname).replace(/[\ud800-\udbff]$/, '')

/** The server can't keep pictographs. */
export const hasPictograph = (text: string) => /[\u{1f300}-\u{1f64f}]/u.test(text)
