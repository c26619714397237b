import { networkErrorText } from '@/app/messages'
import { NotSentError } from '@/app/outcome'
import type { DeviceFile } from '@/device/deviceFile'
import { transfer, type Upload } from '@/device/transfer'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { type ApiReply, getReplyCode, handleServerError } from './request'
import { appConfig, getAuthorizationHeader } from './serverAddresses'
import { parseBody } from './transport'

export interface StoredFile {
  /** The value that records store: the file's URL, or its name in the document service. */
  address: string
  /** URL that the app can display the file from. */
  url: string
  /** Size in bytes. */
  size?: number
}

type UploadControl = Pick<Upload, 'onProgress' | 'signal'>

/** Uploads a file to a service of the platform. */
export type FileUploader<Stored extends StoredFile = StoredFile> = (
  file: File,
  uploadControl?: UploadControl,
) => Promise<Stored>

/** Thrown if a service refuses to store or return a file. The message usually contains the reason. */
export class FileRefusedError extends NotSentError {
  constructor(
    message: string,
    /** Whether a retry may succeed, because the problem is the service, not the file. */
    readonly canRetry = false,
  ) {
    super(message)
  }
}

/** Creates the error for a failed upload. A record is sent only after its files, so the user can simply save again. */
const createUploadError = (cause: unknown) => new NotSentError(networkErrorText, { cause })

/** Sends one file and returns the reply's body, whatever its code. */
export async function uploadFile<Data>(
  path: string,
  file: File,
  {
    field = 'multipartFiles',
    ...uploadOptions
  }: Partial<Pick<Upload, 'field' | 'fields'>> & UploadControl = {},
) {
  const url = appConfig.baseUrl.dev + path
  const { token } = useUserStore().company_auth_info
  const headers = getAuthorizationHeader()
  const { text } = await transfer
    .upload({ url, file, field, headers, ...uploadOptions })
    .catch((cause: unknown) => {
      throw createUploadError(cause)
    })
  const { msg, data, ...replyFields } = (parseBody(text) ?? {}) as Partial<ApiReply<Data>>
  // Some services send the code as a string.
  const code = getReplyCode(replyFields) || undefined
  // Handles only code 401 here, because the page shows other errors, for example on the file's tile.
  if (code === 401) handleServerError({ code, msg }, { token })
  return { code, msg, data }
}

/** Time in ms that the media services need after their reply until a file is really stored. */
const storageDelayMs = 1000

const createMediaUploader =
  (path: string, field?: string): FileUploader =>
  async (file, uploadControl) => {
    type StoredData = string | { url?: string } | null
    const { code, msg, data } = await uploadFile<StoredData | StoredData[]>(path, file, {
      field,
      ...uploadControl,
    })
    if (code === 206) throw new FileRefusedError(msg || '上传失败')
    if (msg && code && ![200, 401].includes(code)) throw new FileRefusedError(msg, true)
    // Each service has its own reply format; the URL may be followed by ";" and more text.
    const [firstFile] = [data].flat()
    const url = (typeof firstFile === 'object' ? firstFile?.url : firstFile)?.split(';')[0]
    if (code !== 200 || !url) throw createUploadError(`${path} stored nothing: ${code} ${msg}`)
    await wait(storageDelayMs)
    return { address: url, url }
  }

/** Uploads a photo or video. Many forms use this, not only the one for snapshots. */
export const storeSnapshotFile = createMediaUploader('/brenu/api/tClapInfo/fileUpload')
/** Uploads a photo or video for some other forms, such as those for plots and products. */
export const storeEntityFile = createMediaUploader('/portal/api/mh/tJyglJyzt/fileUpload')
/** Uploads the portrait of a person in a pedigree. */
export const storePortrait = createMediaUploader(
  '/base/api/minio/plentaUploadFile',
  'multipartFile',
)

/** Returns the file for a document name that a record contains. */
export const toStoredDocument = (name: string): StoredFile => ({
  address: name,
  url: appConfig.PicturePreviewAddress + encodeURIComponent(name),
})

const createDocumentUploader =
  (path: string): FileUploader =>
  async (file, uploadControl) => {
    const { code, msg, data } = await uploadFile<{ newFileName?: string; fileLength?: number }>(
      path,
      file,
      { field: 'multipartFile', ...uploadControl },
    )
    // A gateway's error page has no code, and 401 is about the user's login or rights: the file itself may be fine.
    if (code === undefined || code === 401)
      throw createUploadError(`${path} gave no answer of its own`)
    if (code !== 200 || !data?.newFileName) throw new FileRefusedError(msg || '上传失败')
    return { ...toStoredDocument(data.newFileName), size: Number(data.fileLength ?? file.size) }
  }

/** Uploads a document of any type. Some pages also use it for pictures, such as signatures and photos of papers. */
export const storeDocument = createDocumentUploader('/portal/api/mh/file/upload?printWater=0')
/** Uploads an attachment of a letter to the trading platform. */
export const storeLetterDocument = createDocumentUploader('/portal/api/file/upload?printWater=1')

/** Fetches a stored document with the user's login. */
export const fetchDocument = (name: string) =>
  fetchWithLogin(appConfig.PreviewAddress + encodeURIComponent(name), name)

/** Fetches a file with the user's login, which some files require. Opens the login page if the login has expired. */
export async function fetchWithLogin(url: string, name: string): Promise<DeviceFile> {
  const { token } = useUserStore().company_auth_info
  const reply = await fetch(url, {
    headers: getAuthorizationHeader(),
    signal: AbortSignal.timeout(60_000),
  })
  // The server sends errors as JSON, whatever the status.
  if (!reply.ok || reply.headers.get('Content-Type')?.includes('application/json')) {
    const errorResponse = parseBody(await reply.text()) as Partial<ApiReply> | null
    handleServerError(errorResponse, { token, errorPresenter: 'page' })
    if (errorResponse?.msg) throw new FileRefusedError(errorResponse.msg)
    throw new Error(`${url} holds no document`)
  }
  return { name, address: URL.createObjectURL(await reply.blob()) }
}
