/** What is read aloud of an article: its words without their markup. */
export const plainText = (html: string) => html.replace(/<[^<>]*>/g, '').replaceAll('&nbsp;', ' ')
