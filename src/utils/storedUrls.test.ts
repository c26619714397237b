import { expect, test } from 'vitest'
import { storedUrls } from './storedUrls'

test.each([
  ['["/a.jpg;原图.jpg", "/b.mp4;", ""]', ['/a.jpg', '/b.mp4']],
  [
    ['/a.jpg;原图.jpg', '/b.mp4'],
    ['/a.jpg', '/b.mp4'],
  ],
  ['/a.jpg;', ['/a.jpg']],
  ['/a.jpg,https://b.cn/b,c.jpg,', ['/a.jpg', 'https://b.cn/b,c.jpg']],
  ['2026/a.jpg,2026/b.jpg', ['2026/a.jpg', '2026/b.jpg']],
  ['[]', []],
  ['["/a.jpg', []],
  ['', []],
  [null, []],
])('parses %j into the URLs %j', (stored, urls) => expect(storedUrls(stored)).toEqual(urls))
