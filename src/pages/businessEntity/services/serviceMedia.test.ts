import { expect, test } from 'vitest'
import { mediaFields, mediaOf } from './serviceMedia'

const photo = { url: '/a.jpg' }

test.each([
  ['as a record', [photo], 'z', '', ['/a.jpg'], 'image'],
  ['as JSON text', [JSON.stringify(photo)], '', 's', ['/a.jpg'], 'video'],
  ['in both texts', [photo], 'z', 's', ['/a.jpg'], 'image'],
  ['nowhere', [], '', '', [], 'image'],
])('finds media stored %s', (_, photoList, zp, sp, addresses, kind) => {
  expect(mediaOf({ photoList, zp, sp })).toEqual({ addresses, kind })
})

test('stored media can be read back', () => {
  const fields = mediaFields(['/a'], 'video')
  expect(fields).toMatchObject({ zp: '', sp: '[{"url":"/a"}]' })
  expect(mediaOf(fields)).toEqual({ addresses: ['/a'], kind: 'video' })
})
