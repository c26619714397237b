import { expect, test } from 'vitest'
import { parsePostPhotos } from './parsePostPhotos'
import {
  createSensitiveWordsRefusal,
  formatSensitiveWord,
  getSensitiveWords,
} from './sensitiveWords'

test('returns the sensitive words only from a response with code 200 and flag 1', () => {
  const words = [{ field: 'title', word: '赌博' }]
  const getWords = (data: Parameters<typeof getSensitiveWords>[0]['data'], code = 200) =>
    getSensitiveWords({ code, msg: '', data })
  expect(getWords({ flag: '1', data: words })).toBe(words)
  expect(getWords({ flag: 1, data: words })).toBe(words)
  expect(getWords({ flag: '0', data: words })).toBeUndefined()
  expect(getWords(null)).toBeUndefined()
  expect(getWords({ flag: '1', data: words }, 500)).toBeUndefined()
})

test.each([
  ['comment', ',刷单', '评论内容：,刷单'],
  ['title', '赌博', '标题：赌博'],
  ['content', ',,刷单,赌博', '内容：,刷单,赌博'],
  ['file', '刷单', ''],
])('for the field "%s", the sensitive words "%s" are shown as "%s"', (field, word, row) => {
  expect(formatSensitiveWord({ field, word })).toBe(row)
})

test('the message for authors who have left the page lists the sensitive words by field', () => {
  const words = [
    { field: 'title', word: '赌博' },
    { field: 'file', word: '刷单' },
  ]
  expect(createSensitiveWordsRefusal(words)).toEqual({
    refusal: '涉及敏感词汇\n标题：赌博',
    isShown: true,
  })
})

test('removes a trailing ";" from the URL of a stored photo, but keeps it in the value for the server', () => {
  expect(parsePostPhotos('["/a.jpg;","/b.jpg"]')).toEqual([
    { address: '/a.jpg;', url: '/a.jpg' },
    { address: '/b.jpg', url: '/b.jpg' },
  ])
  expect(parsePostPhotos(['/a.jpg'])).toHaveLength(1)
  expect(parsePostPhotos('')).toEqual([])
})
