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
])('parses %j into the addresses %j', (stored, addresses) =>
  expect(storedUrls(stored)).toEqual(addresses),
)

test('splits joined addresses and accepts an array', () => {
  expect(joinedUrls('/a.jpg,/b.jpg,')).toEqual(['/a.jpg', '/b.jpg'])
  expect(joinedUrls(['/a.jpg', '/b.jpg'])).toEqual(['/a.jpg', '/b.jpg'])
})
