export const maxNicknameLength = 12

/** Length in UTF-16 units: rare characters and emoji count as two. */
export const nicknameLength = (text: string) => text.length

/** Whether a text contains emoji, which the server can't store. */
export const hasEmoji = (text: string) => /[\u{1f300}-\u{1f64f}]/u.test(text)
