/** Converts the line breaks of a text without HTML tags: some rich texts were typed into a plain text field. */
export const withLineBreaks = (text: string) =>
  /<\/?[a-z]/i.test(text) ? text : text.trim().replace(/\r?\n/g, '<br>')
