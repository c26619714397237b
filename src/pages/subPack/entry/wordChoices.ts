/** Choices that records keep by their own words. */
export const wordChoices = (...texts: string[]) => texts.map((text) => ({ text, value: text }))
