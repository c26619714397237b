import { expect, test } from 'vitest'
import { mediaFields, mediaOf } from './serviceMedia'

const photo = { url: '/a.jpg' }

test.each([
  ['as a record', [photo], 'z', '', ['/a.jpg'], 'image'],
  ['as JSON text', [JSON.stringify(photo)], '', 's', ['/a.jpg'], 'video'],
  ['in both texts', [photo], 'z', 's', ['/a.jpg'], 'image'],
  ['nowhere', [], '', '', [], 'image'],
])('finds the media kept %s', (_, photoList, zp, sp, addresses, kind) => {
  expect(mediaOf({ photoList, zp, sp })).toEqual({ addresses, kind })
})

test('what is kept is found again', () => {
  const fields = mediaFields(['/a'], 'video')
  expect(fields).toMatchObject({ zp: '', sp: '[{"url":"/a"}]' })
  expect(mediaOf(fields)).toEqual({ addresses: ['/a'], kind: 'video' })
})
