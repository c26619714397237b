/** Returns the text of an article without HTML tags and entities, so that it can be read aloud. */
export const toPlainText = (html: string) =>
  new DOMParser().parseFromString(html, 'text/html').body.textContent.replaceAll('\u00A0', ' ')
