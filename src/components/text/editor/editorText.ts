import { cleanHtml, cleanHtmlText } from '../cleanHtml'

/** Removes the `<br>` from empty lines, because the editor would show it as a second line. */
export function textForEditor(html: string) {
  const content = cleanHtml(html)
  for (const line of content.querySelectorAll('p, h1, h2, h3, h4, h5, h6, li'))
    if (line.childNodes.length === 1 && line.firstChild?.nodeName === 'BR') line.replaceChildren()
  const box = document.createElement('div')
  box.append(content)
  return box.innerHTML
}

/** Adds a `<br>` to the editor's empty lines, so that they display at full height. */
export const textFromEditor = (html: string) =>
  cleanHtmlText(html.replace(/<(p|h[1-6])((?:\s[^>]*)?)><\/\1>/g, '<$1$2><br></$1>'))
