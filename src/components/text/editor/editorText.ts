import { cleanHtml, cleanHtmlText } from '../cleanHtml'
import { withLineBreaks } from '../withLineBreaks'

/** Prepares a stored text for the editor: removes the `<br>` from empty lines, which would show as a second line. */
export function toEditorHtml(html: string) {
  const content = cleanHtml(withLineBreaks(html))
  for (const line of content.querySelectorAll('p, h1, h2, h3, h4, h5, h6, li'))
    if (line.childNodes.length === 1 && line.firstChild?.nodeName === 'BR') line.replaceChildren()
  const box = document.createElement('div')
  box.append(content)
  return box.innerHTML
}

/**
 * Removes pasted pictures that no server has. Other devices can't load "file:" or "blob:" URLs. "data:" URLs contain a
 * whole photo, which would make the text too large to store.
 */
export function removeLocalPictures(html: string) {
  const template = document.createElement('template')
  template.innerHTML = html
  const localPictures = [...template.content.querySelectorAll('img')].filter((picture) =>
    /^(?!https?:)[a-z-]+:/i.test(picture.getAttribute('src') ?? ''),
  )
  for (const picture of localPictures) picture.remove()
  return localPictures.length ? template.innerHTML : html
}

/** Converts the editor's HTML for storing: adds a `<br>` to empty lines, which would otherwise have no height. */
export const toStoredHtml = (html: string) =>
  cleanHtmlText(html.replace(/<(p|h[1-6])((?:\s[^>]*)?)><\/\1>/g, '<$1$2><br></$1>'))
