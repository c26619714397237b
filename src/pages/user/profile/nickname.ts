export const maxNicknameLength = 12

/** Returns the length in UTF-16 code units: rare characters and most emoji count as two. */
export const getNicknameLength = (text: string) => text.length

/** Whether a text contains an emoji that nicknames can't have: U+1F300 to U+1F64F. */
export const hasEmoji = (text: string) => /[\u{1f300}-\u{1f64f}]/u.test(text)
