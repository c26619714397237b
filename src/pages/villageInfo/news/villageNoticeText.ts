/** Named HTML entities that the notices' editor writes. The non-breaking space is dropped. */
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

/** Returns the HTML of a notice's summary, which arrives escaped. Entities are decoded only once. */
export const noticeHtml = (text: string | null | undefined) =>
  (text ?? '').replace(/&([^&;]+);/g, (whole, name: string) => htmlEntities.get(name) ?? whole)
