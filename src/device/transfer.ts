import { Capacitor } from '@capacitor/core'
import { type DeviceFile, newFolderName, safeName } from './deviceFile'
import { facility, platform } from './facility'
import { PermissionRefused, permissions } from './permissions'

export interface Upload {
  address: string
  file: File
  /** Name of the multipart field that carries the file. */
  field: string
  /** Further fields of the form. */
  fields?: Record<string, string>
  headers?: Record<string, string>
  /** Called with the upload progress, from 0 to 1. */
  onProgress?: (share: number) => void
  /** Cancels the upload. */
  signal?: AbortSignal
}

interface Download {
  address: string
  /** Name under which the file is stored. In the documents folder, it replaces an older file of this name. */
  name: string
  /** Stores the file in the phone's documents folder, where file managers show it, and not in the app's cache. */
  inDocumentsFolder?: boolean
  /** Called with the download progress, from 0 to 1, if the server sends the total size. */
  onProgress?: (share: number) => void
}

interface TransferFacility {
  /** Sends one file and returns the server's response, whatever its status. Throws if there is no response. */
  upload: (upload: Upload) => Promise<{ statusCode: number; text: string }>
  /**
   * Also throws if the server responds with anything but the file. Throws `PermissionRefused` without the storage
   * permission.
   */
  download: (download: Download) => Promise<DeviceFile>
}

const timeoutMs = 60_000

/** Sends a prepared request. It fails after a minute without progress. */
function sendRequest(
  request: XMLHttpRequest,
  { body, onProgress, signal }: { body?: FormData } & Pick<Upload, 'onProgress' | 'signal'>,
) {
  return new Promise<void>((resolve, reject) => {
    const fail = (reason: string) => () => {
      reject(new Error(`${reason}: ${request.responseURL || 'no answer'}`))
      request.abort()
    }
    let timer: ReturnType<typeof setTimeout>
    const startTimeout = (time: number) => {
      clearTimeout(timer)
      timer = setTimeout(fail('The transfer stands still'), time)
    }
    const restartTimeout = () => startTimeout(timeoutMs)
    // At `onload`, the phone still buffers the last data. A slow network needs minutes to send it.
    if (body) request.upload.onload = () => startTimeout(5 * timeoutMs)
    const handleProgress = ({ loaded, total, lengthComputable }: ProgressEvent) => {
      restartTimeout()
      if (lengthComputable && total > 0) onProgress?.(loaded / total)
    }
    const cancel = () => {
      reject(signal?.reason as Error)
      request.abort()
    }
    if (signal?.aborted) return cancel()
    signal?.addEventListener('abort', cancel)
    if (body) request.upload.onprogress = handleProgress
    request.onprogress = body ? restartTimeout : handleProgress
    request.onload = () => resolve()
    request.onerror = fail('The transfer failed')
    request.onloadend = () => {
      clearTimeout(timer)
      signal?.removeEventListener('abort', cancel)
    }
    restartTimeout()
    request.send(body)
  })
}

const encodeAddress = (address: string) => new URL(address, location.href).href

async function upload({ address, file, field, fields = {}, headers = {}, ...rest }: Upload) {
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  // Appends the file last: servers that stream the form need the other fields first.
  body.append(field, file)
  const request = new XMLHttpRequest()
  request.open('POST', address)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  await sendRequest(request, { body, ...rest })
  return { statusCode: request.status, text: request.responseText }
}

export const transfer = facility<TransferFacility>({
  async native() {
    const [{ FileTransfer }, { Directory, Filesystem }] = await Promise.all([
      import('@capacitor/file-transfer'),
      import('@capacitor/filesystem'),
    ])
    return {
      upload,
      async download({ address, name, inDocumentsFolder, onProgress }) {
        // The plug-in would request it for each file.
        if (!(await permissions.request('storage'))) throw new PermissionRefused('storage')
        const directory = inDocumentsFolder ? Directory.Documents : Directory.Cache
        const folder = inDocumentsFolder ? '' : `${newFolderName()}/`
        if (folder) await Filesystem.mkdir({ path: folder, directory, recursive: true })
        const { uri: path } = await Filesystem.getUri({ path: folder + safeName(name), directory })
        const progressListener = await FileTransfer.addListener('progress', (status) => {
          if (
            status.url === encodeAddress(address) &&
            status.lengthComputable &&
            status.contentLength > 0
          )
            onProgress?.(status.bytes / status.contentLength)
        })
        try {
          await FileTransfer.downloadFile({
            // Older systems refuse Chinese characters in a URL.
            url: encodeAddress(address),
            // Android takes the path literally: an encoded path would create a file that can't be found again.
            path: platform() === 'android' ? decodeURIComponent(path) : path,
            progress: true,
          })
        } finally {
          void progressListener.remove()
        }
        return { name, path, address: Capacitor.convertFileSrc(path) }
      },
    }
  },
  browser: () => ({
    upload,
    async download({ address, name, onProgress }) {
      const request = new XMLHttpRequest()
      request.open('GET', address)
      request.responseType = 'blob'
      await sendRequest(request, { onProgress })
      if (request.status !== 200) throw new Error(`${address} answered ${request.status}`)
      return { name, address: URL.createObjectURL(request.response as Blob) }
    },
  }),
})
