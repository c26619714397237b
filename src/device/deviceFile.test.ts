import { expect, test } from 'vitest'
import { toSafeFileName } from './deviceFile'

test.each([
  ['../../清单.pdf', '__.._清单.pdf'],
  // Shown from right to left, the name would seem to end in ".pdf".
  ['通知\u202Efdp.apk', '通知fdp.apk'],
  [`${'关于补贴的通知'.repeat(20)}.docx`, `${'关于补贴的通知'.repeat(11)}关于补.docx`],
])('the file name %s is sanitized to %s', (name, safeName) => {
  expect(toSafeFileName(name)).toBe(safeName)
})
