import { expect, test } from 'vitest'
import { firstPicture } from './useMapCards'

test.each([
  [['/a.jpg;1', '/b.jpg'], '/a.jpg'],
  ['["/a.jpg;1"]', '/a.jpg'],
  ['暂无图片', undefined],
])('first picture of %j', (file, picture) => expect(firstPicture(file)).toBe(picture))
