/**
 * Writes the line breaks of a text as `<br>`, also those of a text without HTML tags: some rich texts were typed into a
 * plain text field. `formatRichText` removes `<br/>`, which is right only at the end of a paragraph: some editors fill
 * their empty paragraphs with it.
 */
export const withLineBreaks = (text: string) =>
  /<\/?[a-z]/i.test(text)
    ? text.replace(/<br\b[^<>]*\/>(?!\s*<\/(?:p|div|section)>)/gi, '<br>')
    : text.trim().replace(/\r?\n/g, '<br>')
