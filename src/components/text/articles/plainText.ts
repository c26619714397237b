/** Removes the HTML tags from an article, so that it can be read aloud. */
export const toPlainText = (html: string) => html.replace(/<[^<>]*>/g, '').replaceAll('&nbsp;', ' ')
