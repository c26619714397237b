import { articleColours } from '@/styles/drawnColours'
/**
 * Creates a pattern for opening tags with these names. A ">" inside a quoted value doesn't end the tag. An unclosed tag
 * matches up to the end of the text: otherwise the search would start again at each "<", and a long broken text would
 * block the phone for seconds.
 */
const createTagPattern = (names: string) =>
  new RegExp(`<(?:${names})(?=[\\s/>])(?:=\\s*(?:"[^"]*(?:"|$)|'[^']*(?:'|$))|[^>])*(?:>|$)`, 'gi')

const anyTagPattern = createTagPattern('[a-z][\\w:-]*')
const imgTagPattern = createTagPattern('img')
const tableTagPattern = createTagPattern('table')
const cellTagPattern = createTagPattern('td|th')

const attributePattern = /([^\s"'<>/=]+)(=(?:"[^"]+"|'[^']+'))?/g
const styleAttributePattern = /(\sstyle=")([^"]*)/i

const pictureStyle = 'max-width:100%;height:auto;display:inline-block;margin:10rpx auto;'
const tableStyle = `border-collapse: collapse; width: 100%; margin: 10rpx 0; border: 1px solid ${articleColours.tableLine};`
const cellStyle = `border: 1px solid ${articleColours.tableLine}; padding: 8rpx 12rpx;`

const removeSize = (tag: string) =>
  tag.replace(attributePattern, (text, name: string, value?: string) =>
    value && /^(style|width|height)$/i.test(name) ? '' : text,
  )

const limitWidths = (tag: string) =>
  tag.replace(styleAttributePattern, (style) =>
    style.replace(/width:[^;]+;?/gi, (width) => (width.endsWith(';') ? 'max-width:100%;' : width)),
  )

const createStyleAdder = (style: string) => (tag: string) =>
  styleAttributePattern.test(tag)
    ? tag.replace(styleAttributePattern, `$1$2; ${style}`)
    : tag.replace(/^<\w+/, `$& style="${style}"`)

/**
 * Fits HTML from the server to a phone's width. It doesn't sanitize the HTML: `RichText`, which shows the result, does
 * that.
 */
export const formatRichText = (html: string) =>
  html
    .replace(imgTagPattern, removeSize)
    .replace(anyTagPattern, limitWidths)
    .replace(/<br\b[^>]*>?/gi, (tag) => (tag.endsWith('/>') ? '' : tag))
    .replace(/<img/gi, `<img style="${pictureStyle}"`)
    .replace(/<video/gi, '<video autoplay playsinline webkit-playsinline poster="images"')
    .replace(tableTagPattern, createStyleAdder(tableStyle))
    .replace(cellTagPattern, createStyleAdder(cellStyle))
