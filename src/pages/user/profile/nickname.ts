export const longestNickname = 12

/** Rare characters and emoji take two. */
export const placesOf = (text: string) => text.length

/** The server can't keep pictographs. */
export const hasPictograph = (text: string) => /[\u{1f300}-\u{1f64f}]/u.test(text)
