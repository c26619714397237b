import type { Editor } from '@tiptap/core'
import { DOMSerializer } from '@tiptap/pm/model'
import { cleanHtml, cleanHtmlText } from '../cleanHtml'
import { withLineBreaks } from '../withLineBreaks'

const fontSizes = ['x-small', 'small', 'medium', 'large', 'x-large', 'xx-large', 'xxx-large']

/** Converts `<font>` from older editors to a `<span>`, whose formatting the editor keeps. */
function replaceFontElement(font: Element) {
  const span = document.createElement('span')
  span.style.color = font.getAttribute('color') ?? ''
  span.style.fontFamily = font.getAttribute('face') ?? ''
  span.style.fontSize = fontSizes[Number(font.getAttribute('size')) - 1] ?? ''
  span.style.cssText += font.getAttribute('style') ?? ''
  span.append(...font.childNodes)
  font.replaceWith(span)
}

/** Elements whose style the editor would remove. It keeps boxes, but not in a list. */
const unstyledElements =
  ':is(a, b, strong, i, em, u, s, del, sub, sup, label)[style], li :is(div, section, article)[style]'

/** Copies an element's style to a `<span>` inside it, whose formatting the editor keeps. */
function copyStyleToSpan(element: Element) {
  const span = document.createElement('span')
  span.setAttribute('style', element.getAttribute('style')!)
  span.append(...element.childNodes)
  element.append(span)
}

/**
 * Prepares a stored text for the editor. Removes the `<br>` from empty lines, which would show as a second line, and
 * relative column widths, which the editor would read as px. Moves the caption of a table above it, because the editor
 * would add it as a cell.
 */
export function toEditorHtml(html: string) {
  const content = cleanHtml(withLineBreaks(html))
  content.querySelectorAll('font').forEach(replaceFontElement)
  content.querySelectorAll(unstyledElements).forEach(copyStyleToSpan)
  for (const caption of content.querySelectorAll('table > caption'))
    caption.parentElement!.before(caption)
  for (const column of content.querySelectorAll('col[width$="%"]')) column.removeAttribute('width')
  for (const line of content.querySelectorAll('p, h1, h2, h3, h4, h5, h6, li'))
    if (line.childNodes.length === 1 && line.firstChild?.nodeName === 'BR') line.replaceChildren()
  // Elements in a template don't load their pictures.
  const template = document.createElement('template')
  template.content.append(content)
  return template.innerHTML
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

/**
 * Returns the editor's text for storing. Adds a `<br>` to empty lines, which would otherwise have no height. The editor's
 * own `getHTML` would load all pictures of the text at once.
 */
export function readEditorText({ schema, state }: Editor) {
  const inertDocument = document.implementation.createHTMLDocument()
  const { body } = inertDocument
  DOMSerializer.fromSchema(schema).serializeFragment(
    state.doc.content,
    { document: inertDocument },
    body,
  )
  return cleanHtmlText(
    body.innerHTML.replace(/<(p|h[1-6])((?:\s[^>]*)?)><\/\1>/g, '<$1$2><br></$1>'),
  )
}
