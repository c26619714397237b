import { expect, test } from 'vitest'
import { getFirstPicture } from './useMapCards'

test.each([
  [['/a.jpg;1', '/b.jpg'], '/a.jpg'],
  ['["/a.jpg;1"]', '/a.jpg'],
  ['暂无图片', undefined],
])('returns the URL of the first picture, or undefined: %j gives %s', (file, picture) =>
  expect(getFirstPicture(file)).toBe(picture),
)
