/** Removes the markup from an article, so that it can be read aloud. */
export const plainText = (html: string) => html.replace(/<[^<>]*>/g, '').replaceAll('&nbsp;', ' ')
