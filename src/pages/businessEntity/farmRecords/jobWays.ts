/** Ways of working, by hand or by machine. Records store the text. */
export const jobWays = ['人工', '机器'].map((text) => ({ text, value: text }))
