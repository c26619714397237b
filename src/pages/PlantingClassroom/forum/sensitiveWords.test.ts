import { expect, test } from 'vitest'
import { findingsIn, findingsRefusal, findingText } from './sensitiveWords'
import { storedPhotos } from './storedPhotos'

test('a successful response that lists sensitive words is a refusal', () => {
  const words = [{ field: 'title', word: '赌博' }]
  const reply = (data: Parameters<typeof findingsIn>[0]['data'], code = 200) =>
    findingsIn({ code, msg: '', data })
  expect(reply({ flag: '1', data: words })).toBe(words)
  expect(reply({ flag: 1, data: words })).toBe(words)
  expect(reply({ flag: '0', data: words })).toBeUndefined()
  expect(reply(null)).toBeUndefined()
  expect(reply({ flag: '1', data: words }, 500)).toBeUndefined()
})

test.each([
  ['comment', ',刷单', '评论内容：,刷单'],
  ['title', '赌博', '标题：赌博'],
  ['content', ',,刷单,赌博', '内容：,刷单,赌博'],
  ['file', '刷单', ''],
])('formats the sensitive words found in %s', (field, word, row) => {
  expect(findingText({ field, word })).toBe(row)
})

test('lists the sensitive words for authors who have left the page', () => {
  const findings = [
    { field: 'title', word: '赌博' },
    { field: 'file', word: '刷单' },
  ]
  expect(findingsRefusal(findings)).toEqual({ refusal: '涉及敏感词汇\n标题：赌博', isShown: true })
})

test('shows stored photos without the trailing ";" and saves them with it', () => {
  expect(storedPhotos('["/a.jpg;","/b.jpg"]')).toEqual([
    { address: '/a.jpg;', url: '/a.jpg' },
    { address: '/b.jpg', url: '/b.jpg' },
  ])
  expect(storedPhotos(['/a.jpg'])).toHaveLength(1)
  expect(storedPhotos('')).toEqual([])
})
