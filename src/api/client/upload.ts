import { networkErrorText } from '@/app/messages'
import { NotSentError } from '@/app/outcome'
import type { DeviceFile } from '@/device/deviceFile'
import { transfer, type Upload } from '@/device/transfer'
import { useUserStore } from '@/store/useUserStore'
import { wait } from '@/utils/wait'
import { type ApiReply, handleServerError, replyCode } from './request'
import { appConfig, authorization } from './serverAddresses'
import { readBody } from './transport'

export interface StoredFile {
  /** The value that records store: the file's URL, or its name in the document service. */
  address: string
  /** URL that the app can display the file from. */
  url: string
  /** Bytes. */
  size?: number
}

type UploadControl = Pick<Upload, 'onProgress' | 'signal'>

/** Uploads a file to a service of the platform. */
export type StoreFile<Stored extends StoredFile = StoredFile> = (
  file: File,
  watched?: UploadControl,
) => Promise<Stored>

/** Thrown if a service refuses to store or return a file. The message contains the reason. */
export class FileRefusedError extends NotSentError {
  constructor(
    message: string,
    /** The problem is the service, not the file: a retry may succeed. */
    readonly canRetry = false,
  ) {
    super(message)
  }
}

/** A record is sent only after its files, so the user can simply save again. */
const createStorageError = (cause: unknown) => new NotSentError(networkErrorText, { cause })

/** Sends one file and returns the reply's body, whatever its code. */
export async function uploadFile<Data>(
  path: string,
  file: File,
  {
    field = 'multipartFiles',
    ...more
  }: Partial<Pick<Upload, 'field' | 'fields'>> & UploadControl = {},
) {
  const address = appConfig.baseUrl.dev + path
  const { token } = useUserStore().company_auth_info
  const headers = authorization()
  const { text } = await transfer
    .upload({ address, file, field, headers, ...more })
    .catch((cause: unknown) => {
      throw createStorageError(cause)
    })
  const { msg, data, ...told } = (readBody(text) ?? {}) as Partial<ApiReply<Data>>
  // Some services send the code as a string.
  const code = replyCode(told) || undefined
  // Other errors concern the file, and its tile shows them.
  if (code === 401) handleServerError({ code, msg }, { token })
  return { code, msg, data }
}

/** Time in ms that the media services need after their reply until a file is really stored. */
const storageDelayMs = 1000

const mediaService =
  (path: string, field?: string): StoreFile =>
  async (file, watched) => {
    type Answer = string | { url?: string } | null
    const { code, msg, data } = await uploadFile<Answer | Answer[]>(path, file, {
      field,
      ...watched,
    })
    if (code === 206) throw new FileRefusedError(msg || '上传失败')
    if (msg && code && ![200, 401].includes(code)) throw new FileRefusedError(msg, true)
    // Each service has its own reply format; the URL may be followed by ";" and more text.
    const [first] = [data].flat()
    const address = (typeof first === 'object' ? first?.url : first)?.split(';')[0]
    if (code !== 200 || !address) throw createStorageError(`${path} stored nothing: ${code} ${msg}`)
    await wait(storageDelayMs)
    return { address, url: address }
  }

/** Photos and videos of most forms. */
export const storeSnapshotFile = mediaService('/brenu/api/tClapInfo/fileUpload')
/** Photos and videos of business entities, their plots and products. */
export const storeEntityFile = mediaService('/portal/api/mh/tJyglJyzt/fileUpload')
/** Portraits of the people in a pedigree. */
export const storePortrait = mediaService('/base/api/minio/plentaUploadFile', 'multipartFile')

/** Returns a document by the stored name in its record. */
export const storedDocument = (name: string): StoredFile => ({
  address: name,
  url: appConfig.PicturePreviewAddress + encodeURIComponent(name),
})

const documentService =
  (path: string): StoreFile =>
  async (file, watched) => {
    const { code, msg, data } = await uploadFile<{ newFileName?: string; fileLength?: number }>(
      path,
      file,
      { field: 'multipartFile', ...watched },
    )
    // A gateway's error page has no code, and 401 means an expired login: the file itself may be fine.
    if (code === undefined || code === 401)
      throw createStorageError(`${path} gave no answer of its own`)
    if (code !== 200 || !data?.newFileName) throw new FileRefusedError(msg || '上传失败')
    return { ...storedDocument(data.newFileName), size: Number(data.fileLength ?? file.size) }
  }

/** Files of any kind, and pictures of the trading and certification pages. */
export const storeDocument = documentService('/portal/api/mh/file/upload?printWater=0')
/** Attachments of letters to the trading platform. */
export const storeLetterDocument = documentService('/portal/api/file/upload?printWater=1')

/** Fetches a stored document with the user's login. */
export const fetchDocument = (name: string) =>
  fetchWithLogin(appConfig.PreviewAddress + encodeURIComponent(name), name)

/** Fetches a file that only its owner may read. Opens the login page if the login has expired. */
export async function fetchWithLogin(address: string, name: string): Promise<DeviceFile> {
  const { token } = useUserStore().company_auth_info
  const reply = await fetch(address, {
    headers: authorization(),
    signal: AbortSignal.timeout(60_000),
  })
  // The server sends errors as JSON, whatever the status.
  if (!reply.ok || reply.headers.get('Content-Type')?.includes('application/json')) {
    const errorResponse = readBody(await reply.text()) as Partial<ApiReply> | null
    handleServerError(errorResponse, { token, errorPresenter: 'page' })
    if (errorResponse?.msg) throw new FileRefusedError(errorResponse.msg)
    throw new Error(`${address} holds no document`)
  }
  return { name, address: URL.createObjectURL(await reply.blob()) }
}
