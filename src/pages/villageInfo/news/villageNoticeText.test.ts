import { expect, test } from 'vitest'
import { decodeNoticeHtml } from './villageNoticeText'

test.each([
  ['&lt;p&gt;停水&ldquo;半天&rdquo;&mdash;&lt;/p&gt;', '<p>停水“半天”—</p>'],
  ['&amp;lt;', '&lt;'],
  ['两&nbsp;周', '两周'],
  ['&copy; &Quot; & 甲; 乙&', '&copy; &Quot; & 甲; 乙&'],
  ['&constructor;', '&constructor;'],
  [null, ''],
])('decodes the notice text %j as %j', (text, html) => {
  expect(decodeNoticeHtml(text)).toBe(html)
})
