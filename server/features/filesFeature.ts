import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok } from '../core/reply'
import { fileAddress, receiveFile, sendFile } from '../core/storedFiles'

export const files: Feature = (platform) => {
  platform.post('/brenu/api/tClapInfo/fileUpload', async (request) => {
    loggedIn(request)
    return ok(fileAddress((await receiveFile(request)).name))
  })

  platform.post('/portal/api/mh/tJyglJyzt/fileUpload', async (request) => {
    loggedIn(request)
    return ok([fileAddress((await receiveFile(request)).name)])
  })

  platform.post('/base/api/minio/plentaUploadFile', async (request) => {
    loggedIn(request)
    return ok({ url: fileAddress((await receiveFile(request)).name) })
  })

  // The trading pages use a URL of their own for the file service.
  for (const service of ['/portal/api/mh/file', '/portal/api/file']) {
    platform.post(`${service}/upload`, async (request) => {
      loggedIn(request)
      const { name, length } = await receiveFile(request)
      return ok({ newFileName: name, fileLength: length })
    })
    platform.get(`${service}/download`, (request, reply) =>
      sendFile(request, reply, textsOf(request).fileName),
    )
  }

  platform.get('/portal/api/mh/file/getShowPdf', (request, reply) =>
    sendFile(request, reply, textsOf(request).fileName),
  )
  platform.get<{ Params: { name: string } }>(
    '/portal/api/mh/file/showFile/:name',
    (request, reply) => sendFile(request, reply, request.params.name),
  )
}
