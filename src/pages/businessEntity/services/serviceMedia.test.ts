import { expect, test } from 'vitest'
import { mediaOf, toMediaFields } from './serviceMedia'

const photo = { url: '/a.jpg' }

test.each([
  ['as a record', [photo], 'z', '', ['/a.jpg'], 'image'],
  ['as JSON text', [JSON.stringify(photo)], '', 's', ['/a.jpg'], 'video'],
  ['in both `zp` and `sp`', [photo], 'z', 's', ['/a.jpg'], 'image'],
  ['only as JSON of the list', null, JSON.stringify([photo]), '', ['/a.jpg'], 'image'],
  ['nowhere', [], '', '', [], 'image'],
])(
  'returns the URLs and the type of a service’s media, stored %s',
  (_, photoList, zp, sp, urls, kind) => {
    expect(mediaOf({ photoList, zp, sp })).toEqual({ urls, kind })
  },
)

test('a video converted to the fields of a service can be read back', () => {
  const fields = toMediaFields(['/a'], 'video')
  expect(fields).toMatchObject({ zp: '', sp: '[{"url":"/a"}]' })
  expect(mediaOf(fields)).toEqual({ urls: ['/a'], kind: 'video' })
})
