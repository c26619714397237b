/*
 * Registers the routes that take in files and send them back. The upload routes differ mainly in
 * the shape of their reply: a URL as text, in a list or in an object, or the stored name with the
 * length. The routes that send files differ only in where they read the name, and leave the rest
 * to sendFile.
 */
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok } from '../core/reply'
import { getFileUrl, receiveFile, sendFile } from '../core/storedFiles'

export const addFileRoutes: Feature = (platform) => {
  platform.post('/brenu/api/tClapInfo/fileUpload', async (request) => {
    // Comes before receiveFile, so that the user is checked before the upload is read.
    requireUser(request)
    return ok(getFileUrl((await receiveFile(request)).name))
  })

  platform.post('/portal/api/mh/tJyglJyzt/fileUpload', async (request) => {
    requireUser(request)
    return ok([getFileUrl((await receiveFile(request)).name)])
  })

  platform.post('/base/api/minio/plentaUploadFile', async (request) => {
    requireUser(request)
    return ok({ url: getFileUrl((await receiveFile(request)).name) })
  })

  // The file service has two URLs, because some trading pages use the second one.
  for (const service of ['/portal/api/mh/file', '/portal/api/file']) {
    platform.post(`${service}/upload`, async (request) => {
      requireUser(request)
      const { name, length } = await receiveFile(request)
      return ok({ newFileName: name, fileLength: length })
    })
    platform.get(`${service}/download`, (request, reply) =>
      sendFile(request, reply, readParams(request).fileName),
    )
  }

  platform.get('/portal/api/mh/file/getShowPdf', (request, reply) =>
    sendFile(request, reply, readParams(request).fileName),
  )
  platform.get<{ Params: { name: string } }>(
    '/portal/api/mh/file/showFile/:name',
    (request, reply) => sendFile(request, reply, request.params.name),
  )
}
