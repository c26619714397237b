/** For names and numbers in fields that wrap: "Enter" would add a break that no register knows. */
export const withoutBreaks = (text: string) => text.replace(/[\r\n]+/g, '')
