import { Capacitor } from '@capacitor/core'
import type { Directory as DirectoryName } from '@capacitor/filesystem'
import { createFolderName, type DeviceFile, toSafeFileName } from './deviceFile'
import { facility, platform } from './facility'
import { PermissionRefused, permissions } from './permissions'

export interface Upload {
  url: string
  file: File
  /** Name of the multipart field that carries the file. */
  field: string
  /** Other fields of the multipart form. */
  fields?: Record<string, string>
  headers?: Record<string, string>
  /** Called with the upload progress, from 0 to 1. */
  onProgress?: (progress: number) => void
  /** Cancels the upload. */
  signal?: AbortSignal
}

interface Download {
  url: string
  /** Name of the stored file. In the documents folder, it gets a number if there already is a file with this name. */
  name: string
  /** Stores the file in the phone's documents folder, where file managers show it, instead of the app's cache. */
  inDocumentsFolder?: boolean
  /** Called with the download progress, from 0 to 1, if the server sends the total size. */
  onProgress?: (progress: number) => void
  /** Returns an error if the text of a small file is really a refusal. The file is then deleted. */
  findRefusal?: (text: string) => Error | undefined
}

/** Maximum size in bytes of a server's refusal. */
const maxRefusalSize = 2048

interface TransferFacility {
  /** Sends one file and returns the server's response, whatever its status. Throws if there is no response. */
  upload: (upload: Upload) => Promise<{ statusCode: number; text: string }>
  /**
   * Downloads a file. Throws if the server doesn't respond or refuses the file, or the error that `findRefusal` returns;
   * throws `PermissionRefused` without the storage permission.
   */
  download: (download: Download) => Promise<DeviceFile>
}

const timeoutMs = 60_000

/** Sends an opened request. It fails after a minute without progress, at the end of an upload after five minutes. */
function sendRequest(
  request: XMLHttpRequest,
  { body, onProgress, signal }: { body?: FormData } & Pick<Upload, 'onProgress' | 'signal'>,
) {
  return new Promise<void>((resolve, reject) => {
    const createErrorHandler = (reason: string) => () => {
      reject(new Error(`${reason}: ${request.responseURL || 'no answer'}`))
      request.abort()
    }
    let timer: ReturnType<typeof setTimeout>
    const startTimeout = (durationMs: number) => {
      clearTimeout(timer)
      timer = setTimeout(createErrorHandler('The transfer stands still'), durationMs)
    }
    const restartTimeout = () => startTimeout(timeoutMs)
    // When `upload.onload` fires, the phone still buffers the last data, and a slow network needs minutes to send it.
    if (body) request.upload.onload = () => startTimeout(5 * timeoutMs)
    const handleProgress = ({ loaded, total, lengthComputable }: ProgressEvent) => {
      restartTimeout()
      if (lengthComputable && total > 0) onProgress?.(loaded / total)
    }
    const cancelTransfer = () => {
      reject(signal?.reason as Error)
      request.abort()
    }
    if (signal?.aborted) return cancelTransfer()
    signal?.addEventListener('abort', cancelTransfer)
    if (body) request.upload.onprogress = handleProgress
    request.onprogress = body ? restartTimeout : handleProgress
    request.onload = () => resolve()
    request.onerror = createErrorHandler('The transfer failed')
    request.onloadend = () => {
      clearTimeout(timer)
      signal?.removeEventListener('abort', cancelTransfer)
    }
    restartTimeout()
    request.send(body)
  })
}

const toAbsoluteUrl = (url: string) => new URL(url, location.href).href

async function upload({ url, file, field, fields = {}, headers = {}, ...rest }: Upload) {
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  // The file comes last, because servers that stream the form need the other fields first.
  body.append(field, file)
  const request = new XMLHttpRequest()
  request.open('POST', url)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  await sendRequest(request, { body, ...rest })
  return { statusCode: request.status, text: request.responseText }
}

export const transfer = facility<TransferFacility>({
  async native() {
    const [{ FileTransfer }, { Directory, Encoding, Filesystem }] = await Promise.all([
      import('@capacitor/file-transfer'),
      import('@capacitor/filesystem'),
    ])

    /** Returns the path for a new file: adds a number to the name if there already is a file with it. */
    async function findFreePath(fileName: string, directory: DirectoryName) {
      const [, stem = '', extension = ''] = /^(.+?)(\.[^.]*)?$/s.exec(fileName) ?? []
      for (let count = 0; ; count++) {
        const path = count ? `${stem}(${count})${extension}` : fileName
        const isTaken = await Filesystem.stat({ path, directory }).then(
          () => true,
          () => false,
        )
        if (!isTaken) return path
      }
    }

    return {
      upload,
      async download({ url, name, inDocumentsFolder, onProgress, findRefusal }) {
        // Requested here, because the plug-in would request it for each of several parallel downloads.
        if (!(await permissions.request('storage'))) throw new PermissionRefused('storage')
        const directory = inDocumentsFolder ? Directory.Documents : Directory.Cache
        const folder = inDocumentsFolder ? '' : `${createFolderName()}/`
        if (folder) await Filesystem.mkdir({ path: folder, directory, recursive: true })
        const fileName = folder + toSafeFileName(name)
        const file = {
          path: inDocumentsFolder ? await findFreePath(fileName, directory) : fileName,
          directory,
        }
        const { uri: path } = await Filesystem.getUri(file)
        const progressListener = await FileTransfer.addListener('progress', (status) => {
          if (
            status.url === toAbsoluteUrl(url) &&
            status.lengthComputable &&
            status.contentLength > 0
          )
            onProgress?.(status.bytes / status.contentLength)
        })
        try {
          await FileTransfer.downloadFile({
            // Older systems refuse Chinese characters in a URL.
            url: toAbsoluteUrl(url),
            // Android takes the path literally: an encoded path would create a file that can't be found again.
            path: platform() === 'android' ? decodeURIComponent(path) : path,
            progress: true,
          })
        } finally {
          void progressListener.remove()
        }
        if (findRefusal && (await Filesystem.stat(file)).size <= maxRefusalSize) {
          const { data } = await Filesystem.readFile({ ...file, encoding: Encoding.UTF8 })
          const refusal = findRefusal(data as string)
          if (refusal) {
            await Filesystem.deleteFile(file)
            throw refusal
          }
        }
        return { name, path, address: Capacitor.convertFileSrc(path) }
      },
    }
  },
  browser: () => ({
    upload,
    async download({ url, name, onProgress, findRefusal }) {
      const request = new XMLHttpRequest()
      request.open('GET', url)
      request.responseType = 'blob'
      await sendRequest(request, { onProgress })
      if (request.status !== 200) throw new Error(`${url} answered ${request.status}`)
      const blob = request.response as Blob
      const refusal = blob.size <= maxRefusalSize && findRefusal?.(await blob.text())
      if (refusal) throw refusal
      return { name, address: URL.createObjectURL(blob) }
    },
  }),
})
