import { cleanHtml, cleanHtmlText } from '../cleanHtml'

/** A text as the editor takes it. The break that keeps an empty line open would become a second line. */
export function textForEditor(html: string) {
  const content = cleanHtml(html)
  for (const line of content.querySelectorAll('p, h1, h2, h3, h4, h5, h6, li'))
    if (line.childNodes.length === 1 && line.firstChild?.nodeName === 'BR') line.replaceChildren()
  const box = document.createElement('div')
  box.append(content)
  return box.innerHTML
}

/** What the editor gives, for everybody who shows it: an empty line is as high as others. */
export const textFromEditor = (html: string) =>
  cleanHtmlText(html.replace(/<(p|h[1-6])((?:\s[^>]*)?)><\/\1>/g, '<$1$2><br></$1>'))
