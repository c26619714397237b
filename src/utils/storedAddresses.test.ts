import { expect, test } from 'vitest'
import { storedAddresses } from './storedAddresses'

test.each([
  ['["/a.jpg;原图.jpg", "/b.mp4;", ""]', ['/a.jpg', '/b.mp4']],
  ['/a.jpg;', ['/a.jpg']],
  ['[]', []],
  ['["/a.jpg', []],
  ['', []],
  [null, []],
])('%s holds %j', (text, addresses) => expect(storedAddresses(text)).toEqual(addresses))
