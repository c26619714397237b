import { articleColours } from '@/styles/drawnColours'
/**
 * Matches opening tags of these names; a ">" inside a quoted value doesn't end the tag. An unclosed tag matches up to
 * the end of the text: otherwise the search would start again at each "<", and a long broken text would block the phone
 * for seconds. The other patterns end the same way.
 */
const openingTag = (names: string) =>
  new RegExp(`<(?:${names})(?=[\\s/>])(?:=\\s*(?:"[^"]*(?:"|$)|'[^']*(?:'|$))|[^>])*(?:>|$)`, 'gi')

const anyTag = openingTag('[a-z][\\w:-]*')
const pictureTag = openingTag('img')
const tableTag = openingTag('table')
const cellTag = openingTag('td|th')

const attribute = /([^\s"'<>/=]+)(=(?:"[^"]+"|'[^']+'))?/g
const quotedStyle = /(\sstyle=")([^"]*)/i

const pictureStyle = 'max-width:100%;height:auto;display:inline-block;margin:10rpx auto;'
const tableStyle = `border-collapse: collapse; width: 100%; margin: 10rpx 0; border: 1px solid ${articleColours.tableLine};`
const cellStyle = `border: 1px solid ${articleColours.tableLine}; padding: 8rpx 12rpx;`

const withoutOwnSize = (tag: string) =>
  tag.replace(attribute, (text, name: string, value?: string) =>
    value && /^(style|width|height)$/i.test(name) ? '' : text,
  )

const withFluidWidths = (tag: string) =>
  tag.replace(quotedStyle, (style) =>
    style.replace(/width:[^;]+;?/gi, (width) => (width.endsWith(';') ? 'max-width:100%;' : width)),
  )

const withStyle = (style: string) => (tag: string) =>
  quotedStyle.test(tag)
    ? tag.replace(quotedStyle, `$1$2; ${style}`)
    : tag.replace(/^<\w+/, `$& style="${style}"`)

/**
 * Fits HTML from the server to a phone's width. It doesn't sanitize: the result still goes through the rich-text
 * viewer.
 */
export const formatRichText = (html: string) =>
  html
    .replace(pictureTag, withoutOwnSize)
    .replace(anyTag, withFluidWidths)
    .replace(/<br\b[^>]*>?/gi, (tag) => (tag.endsWith('/>') ? '' : tag))
    .replace(/<img/gi, `<img style="${pictureStyle}"`)
    .replace(/<video/gi, '<video autoplay playsinline webkit-playsinline poster="images"')
    .replace(tableTag, withStyle(tableStyle))
    .replace(cellTag, withStyle(cellStyle))
