import { cleanHtml, cleanHtmlText } from '../cleanHtml'

/** Converts a text for the editor, which would make the `<br>` in an empty line a second line. */
export function textForEditor(html: string) {
  const content = cleanHtml(html)
  for (const line of content.querySelectorAll('p, h1, h2, h3, h4, h5, h6, li'))
    if (line.childNodes.length === 1 && line.firstChild?.nodeName === 'BR') line.replaceChildren()
  const box = document.createElement('div')
  box.append(content)
  return box.innerHTML
}

/** Converts the editor's text for display: a `<br>` makes empty lines as high as others. */
export const textFromEditor = (html: string) =>
  cleanHtmlText(html.replace(/<(p|h[1-6])((?:\s[^>]*)?)><\/\1>/g, '<$1$2><br></$1>'))
