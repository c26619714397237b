/** The signs that the notices' editor writes by name; the blank that never breaks is dropped. */
const signs = new Map([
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

/** A notice's summary arrives with its markup escaped. What a sign stands for is not read again. */
export const noticeHtml = (text: string | null | undefined) =>
  (text ?? '').replace(/&([^&;]+);/g, (whole, name: string) => signs.get(name) ?? whole)
