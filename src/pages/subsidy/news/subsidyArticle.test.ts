/*
 * Checks which content counts as HTML and how attachments get their names.
 */
import { expect, it, vi } from 'vitest'
import { toSubsidyArticle } from './subsidyArticle'

const news = { id: '1', title: '公示' }

it.each([
  ['a JSON string', '"<p>早稻</p>"', '<p>早稻</p>'],
  ['a JSON object', '{"a":1}', ''],
  ['plain HTML', '<p>没有编码', ''],
  ['missing', undefined, ''],
])(
  'returns HTML only if the article’s content is a JSON string; the content is %s',
  (_, content, html) => {
    // Plain HTML isn't valid JSON, so decoding it logs a warning, which the spy silences.
    vi.spyOn(console, 'warn').mockReturnValue()
    expect(toSubsidyArticle({ ...news, content }).html).toBe(html)
  },
)

it('names each attachment after the file name in its URL', () => {
  // The comma at the end must not add a third file, and the percent-encoded name must come out
  // decoded.
  const fjUrl = 'https://files.example/a/%E5%90%8D%E5%8D%95.pdf,https://files.example/b.xls,'
  expect(toSubsidyArticle({ ...news, fjUrl }).files.map(({ name }) => name)).toEqual([
    '名单.pdf',
    'b.xls',
  ])
})
