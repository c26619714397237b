/*
 * Uploads files through the upload routes and then fetches them by the URL or name in the reply,
 * checking content, headers and reply codes. One platform with only the file routes is created
 * before the tests, and all of them send their requests to it.
 */
import { beforeAll, expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { addFileRoutes } from './filesFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addFileRoutes])
})

async function upload(url: string, file: File) {
  const person = personByPhone('13800000001')
  const form = new FormData()
  form.append('multipartFiles', file)
  const headers = { authorization: `Bearer ${person && createToken(person)}` }
  const reply = await platform.inject({ method: 'POST', url, headers, payload: form })
  return reply.json<{ code: number; data: string }>()
}

test('serves an uploaded file at the returned URL, as a whole or only the requested range of bytes', async () => {
  // The path and the upper-case extension in this name must neither break the returned URL nor
  // hide the type video/mp4.
  const video = new File(['0123456789'], '../../etc/field.MP4')
  const { data: fileUrl } = await upload('/brenu/api/tClapInfo/fileUpload', video)
  const wholeFile = await platform.inject(fileUrl)
  expect(wholeFile.body).toBe('0123456789')
  expect(wholeFile.headers['content-type']).toBe('video/mp4')

  const requestRange = async (range: string) => {
    const reply = await platform.inject({ url: fileUrl, headers: { range } })
    return [reply.statusCode, reply.body, reply.headers['content-range']]
  }
  // Both ends of a range are inclusive and count from 0, so 2-4 covers three bytes.
  expect(await requestRange('bytes=2-4')).toEqual([206, '234', 'bytes 2-4/10'])
  expect(await requestRange('bytes=7-')).toEqual([206, '789', 'bytes 7-9/10'])
  // Without a start, the number counts from the end: the last 2 of 10 bytes are 8 and 9.
  expect(await requestRange('bytes=-2')).toEqual([206, '89', 'bytes 8-9/10'])
  // The last byte has index 9, so nothing starts at 10, and the header gives only the size.
  expect(await requestRange('bytes=10-')).toEqual([416, '', 'bytes */10'])
})

test('an uploaded HTML page is served as a download, never displayed', async () => {
  const page = new File(['<script>'], 'page.html', { type: 'text/html' })
  const { data } = await upload('/portal/api/mh/file/upload?printWater=0', page)
  const { newFileName, fileLength } = data as unknown as Record<string, string>
  expect(fileLength).toBe(8)
  const { headers } = await platform.inject(`/portal/api/mh/file/download?fileName=${newFileName}`)
  expect(headers).toMatchObject({
    'content-type': 'application/octet-stream',
    'content-disposition': 'attachment',
    'x-content-type-options': 'nosniff',
  })
})

test('an empty file is rejected', async () => {
  const empty = await upload('/portal/api/mh/tJyglJyzt/fileUpload', new File([], 'a.png'))
  // This 206 is the code in the JSON body, not the HTTP status for partial content.
  expect(empty.code).toBe(206)
})
