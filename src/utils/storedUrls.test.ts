import { expect, test } from 'vitest'
import { joinedUrls, storedUrls } from './storedUrls'

test.each([
  ['["/a.jpg;原图.jpg", "/b.mp4;", ""]', ['/a.jpg', '/b.mp4']],
  [
    ['/a.jpg;原图.jpg', '/b.mp4'],
    ['/a.jpg', '/b.mp4'],
  ],
  ['/a.jpg;', ['/a.jpg']],
  ['[]', []],
  ['["/a.jpg', []],
  ['', []],
  [null, []],
])('parses %j into the URLs %j', (stored, urls) => expect(storedUrls(stored)).toEqual(urls))

test('splits comma-separated URLs and also accepts an array', () => {
  expect(joinedUrls('/a.jpg,/b.jpg,')).toEqual(['/a.jpg', '/b.jpg'])
  expect(joinedUrls(['/a.jpg', '/b.jpg'])).toEqual(['/a.jpg', '/b.jpg'])
})
