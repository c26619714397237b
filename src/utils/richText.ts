/** Opening tags of these names; a ">" inside a quoted value does not end the tag. */
const openingTag = (names: string) =>
  new RegExp(`<(?:${names})(?=[\\s/>])(?:[^"'>]|"[^"]*"|'[^']*')*>`, 'gi')

const anyTag = openingTag('[a-z][\\w:-]*')
const pictureTag = openingTag('img')
const tableTag = openingTag('table')
const cellTag = openingTag('td|th')

const quotedAttribute = /([^\s"'<>/=]+)=(?:"[^"]+"|'[^']+')/g
const quotedStyle = /(\sstyle=")([^"]*)/i

const pictureStyle = 'max-width:100%;height:auto;display:inline-block;margin:10rpx auto;'
const tableStyle =
  'border-collapse: collapse; width: 100%; margin: 10rpx 0; border: 1px solid #e0e0e0;'
const cellStyle = 'border: 1px solid #e0e0e0; padding: 8rpx 12rpx;'

const withoutOwnSize = (tag: string) =>
  tag.replace(quotedAttribute, (attribute, name: string) =>
    /^(style|width|height)$/i.test(name) ? '' : attribute,
  )

const withFluidWidths = (tag: string) =>
  tag.replace(quotedStyle, (attribute) => attribute.replace(/width:[^;]+;/gi, 'max-width:100%;'))

const withStyle = (style: string) => (tag: string) =>
  quotedStyle.test(tag)
    ? tag.replace(quotedStyle, `$1$2; ${style}`)
    : tag.replace(/^<\w+/, `$& style="${style}"`)

/**
 * Fits HTML from the server to a phone's width. It cleans nothing: the result still goes through
 * the rich-text viewer.
 */
export const formatRichText = (html: string) =>
  html
    .replace(pictureTag, withoutOwnSize)
    .replace(anyTag, withFluidWidths)
    .replace(/<br\b[^>]*\/>/gi, '')
    .replace(/<img/gi, `<img style="${pictureStyle}"`)
    .replace(/<video/gi, '<video autoplay playsinline webkit-playsinline poster="images"')
    .replace(tableTag, withStyle(tableStyle))
    .replace(cellTag, withStyle(cellStyle))
