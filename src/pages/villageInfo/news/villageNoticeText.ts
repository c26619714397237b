/** Characters for the HTML entities in notices. Non-breaking spaces are removed. */
const htmlEntities = new Map([
  ['quot', '"'],
  ['lt', '<'],
  ['gt', '>'],
  ['apos', "'"],
  ['amp', '&'],
  ['ldquo', '“'],
  ['rdquo', '”'],
  ['nbsp', ''],
  ['mdash', '—'],
])

/** Returns the HTML of a notice's summary. The server sends it escaped; "&amp;lt;" is decoded only to "&lt;". */
export const decodeNoticeHtml = (text: string | null | undefined) =>
  (text ?? '').replace(/&([^&;]+);/g, (whole, name: string) => htmlEntities.get(name) ?? whole)
