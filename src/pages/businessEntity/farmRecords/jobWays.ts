/** How work is done; records keep the word itself. */
export const jobWays = ['人工', '机器'].map((text) => ({ text, value: text }))
