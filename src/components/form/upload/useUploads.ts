import {
  type MaybeRefOrGetter,
  onScopeDispose,
  reactive,
  shallowReactive,
  toRaw,
  toValue,
} from 'vue'
import { FileRefusedError, type FileUploader, type StoredFile } from '@/api/client/upload'
import { confirm, toast } from '@/app/messages'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow, registerUploads, useAutofill } from '@/app/pageHooks'
import type { ChosenFile } from '@/device/deviceFile'
import type { MediaChoice } from '@/device/mediaChooser'
import { getFileType } from '@/utils/fileType'
import { type StoredFiles, storedUrls } from '@/utils/storedUrls'
import { scaleDownPhoto } from './scaleDownPhoto'

export interface ShownFile {
  /** URL of the file on the device or, after the upload, on the server. */
  url: string
  status?: 'waiting' | 'uploading' | 'success' | 'failed'
  message?: string
  /** Upload progress, from 0 to 1. */
  progress?: number
  /** The file on the device, which can be shown without a download. */
  local?: ChosenFile
  /** Retries a failed upload. */
  retry?: () => void
  /** Removes the file from its list and aborts its upload. */
  remove?: () => void
}

export const displayUrlOf = ({ url, local }: ShownFile) => local?.address ?? url

export const isVideo = ({ url, local }: ShownFile) =>
  local ? local.file.type.startsWith('video/') : getFileType(url) === 'video'

const keysByFile = new WeakMap<ShownFile, symbol>()
/**
 * Returns a stable `v-for` key. With the index as key, deleting a file would reload the pictures after it, and a double
 * tap would delete two files.
 */
export function keyOf(file: ShownFile) {
  const key = keysByFile.get(file) ?? Symbol()
  keysByFile.set(file, key)
  return key
}

export interface PickedFile extends ChosenFile {
  url: string
  /** "files" for documents. */
  source: MediaChoice['source'] | 'files'
  /** Compass heading in degrees when the user took or chose the file; null if unknown. */
  heading?: number | null
}

export interface UploadTile<Stored extends StoredFile = StoredFile> extends Required<
  Omit<ShownFile, 'local'>
> {
  local?: ChosenFile
  /** `url` when the file was added. It identifies the file, because `url` changes after the upload. */
  readonly initialUrl: string
  heading: number | null
  /** The file on the server, from the response to the upload or from a loaded record. */
  stored?: Stored
}

interface Options {
  /** Maximum number of parallel uploads. */
  maxParallelUploads?: number
  /** Uploads photos unmodified, instead of scaling down large ones. */
  keepOriginals?: MaybeRefOrGetter<boolean>
}

/**
 * Uploads the photos, videos or documents of a form. Each file has a tile with its upload state and the server's
 * response. To save the form, the page reads `storedUrls` or the tiles.
 */
export function useUploads<Stored extends StoredFile>(
  uploadFile: FileUploader<Stored>,
  { maxParallelUploads = 1, keepOriginals = false }: Options = {},
) {
  type Tile = UploadTile<Stored>
  const autofill = useAutofill()
  const tiles = shallowReactive<Tile[]>([])
  const transfers = new Map<Tile, AbortController>()
  /** Number of pending uploads after files were last added. */
  let pendingCountAfterAdd = 0
  /** The server's messages for files that it refused. */
  let refusalTexts: string[] = []
  /** Addresses of the files that the record on the server contains, joined by ",". */
  let savedAddresses = ''
  /** Number of times that the network has come back or the page has been shown. */
  let resumeCount = 0

  function appendTile(tileFields: Partial<Tile> & Pick<Tile, 'url' | 'status'>) {
    const tile: Tile = reactive({
      message: '',
      progress: 0,
      heading: null,
      initialUrl: tileFields.url,
      retry() {
        if (tile.status !== 'failed') return
        markWaiting(tile)
        startNext()
      },
      remove() {
        const index = tiles.indexOf(tile)
        if (index >= 0) tiles.splice(index, 1)
        discard(tile)
        startNext()
      },
      ...tileFields,
    }) as Tile
    tiles.push(tile)
  }

  const markWaiting = (tile: Tile) =>
    Object.assign(tile, { status: 'waiting', message: '等待上传' })

  function discard(tile: Tile) {
    transfers.get(tile)?.abort()
    if (tile.local) URL.revokeObjectURL(tile.local.address)
  }

  let isClosed = false

  function startNext() {
    if (isClosed) return
    const freeSlots =
      maxParallelUploads - tiles.filter(({ status }) => status === 'uploading').length
    const waitingTiles = tiles.filter(({ status }) => status === 'waiting')
    for (const tile of waitingTiles.slice(0, Math.max(freeSlots, 0))) void upload(tile)
    if (refusalTexts.length && !countPending()) showRefusals()
  }

  const countPending = () =>
    tiles.filter(({ status }) => status === 'waiting' || status === 'uploading').length

  /**
   * Shows why files were refused. With several files this may happen minutes after the choice, so it then uses a
   * dialog, which stays open until the user has read it.
   */
  function showRefusals() {
    const title = `有${refusalTexts.length}个没有添加`
    const content = [...new Set(refusalTexts)].join('\n')
    if (pendingCountAfterAdd > 1)
      void confirm({ title, content, confirmText: '知道了', singleButton: true })
    else toast(content, { duration: 2000 })
    refusalTexts = []
  }

  async function upload(tile: Tile) {
    const transfer = new AbortController()
    transfers.set(tile, transfer)
    Object.assign(tile, { status: 'uploading', message: '上传中', progress: 0 })
    const resumeCountAtStart = resumeCount
    try {
      if (!toValue(keepOriginals)) tile.local = await scaleDownPhoto(tile.local!)
      transfer.signal.throwIfAborted()
      tile.stored = await uploadFile(toRaw(tile.local!.file), {
        signal: transfer.signal,
        onProgress: (progress) => (tile.progress = progress),
      })
      Object.assign(tile, { status: 'success', message: '', url: tile.stored.url })
    } catch (error) {
      if (transfer.signal.aborted) return
      if (error instanceof FileRefusedError) {
        if (!error.canRetry) {
          refusalTexts.push(error.message)
          return tile.remove()
        }
        toast(error.message, { duration: 2000 })
      }
      console.warn(error)
      // A phone may report an interrupted upload only after the network is back.
      if (resumeCount > resumeCountAtStart) markWaiting(tile)
      else Object.assign(tile, { status: 'failed', message: '上传失败' })
    }
    startNext()
  }

  const getStoredAddresses = () => tiles.flatMap(({ stored }) => stored?.address ?? [])
  const appendStored = (stored: Stored, heading: number | null = null) =>
    appendTile({ url: stored.url, stored, heading, status: 'success' })
  const markSaved = () => void (savedAddresses = getStoredAddresses().join())

  function load(files: StoredFiles | Stored[], headings: (number | null)[] = []) {
    autofill(() => {
      for (const tile of [...tiles]) tile.remove()
      for (const [index, stored] of toStoredFiles(files).entries())
        appendStored(stored, headings[index])
    })
    markSaved()
  }

  /** Retries all failed uploads, so that the user needn't tap each photo. */
  function retryAll() {
    resumeCount++
    for (const tile of tiles) tile.retry()
  }
  onPageShow(retryAll)
  onNetworkBack(retryAll)
  registerUploads(() => tiles.map(({ initialUrl }) => initialUrl))
  onScopeDispose(() => {
    isClosed = true
    tiles.forEach(discard)
  })

  return {
    tiles,
    /** Adds files and uploads them. Can handle the event `afterRead` of a `MyUpload` without `returnUrl` directly. */
    add({ file }: { file: PickedFile | PickedFile[] }) {
      for (const { heading = null, url, ...local } of [file].flat())
        appendTile({ url, local, heading, status: 'waiting', message: '等待上传' })
      pendingCountAfterAdd = countPending()
      startNext()
    },
    /** Replaces the tiles with the files of a loaded record. */
    load,
    /**
     * Like `load`, but keeps the user's changes: for a record that reloads while the user edits it. Then only adds files
     * that the record didn't contain before.
     */
    update(files: StoredFiles | Stored[], headings?: (number | null)[]) {
      if (!this.hasUnsavedChanges) return load(files, headings)
      const storedFiles = toStoredFiles(files)
      const knownAddresses = [...savedAddresses.split(','), ...getStoredAddresses()]
      for (const [index, stored] of storedFiles.entries())
        if (!knownAddresses.includes(stored.address)) appendStored(stored, headings?.[index])
      savedAddresses = storedFiles.map(({ address }) => address).join()
    },
    /** Call this after a save if the form stays open. */
    markSaved,
    get hasUnsavedChanges() {
      return !!this.errorText || this.storedUrls.join() !== savedAddresses
    },
    /**
     * URLs of the uploaded files in display order, as records store them; for files in the document service, their
     * names. Excludes unfinished and failed uploads.
     */
    get storedUrls() {
      return getStoredAddresses()
    },
    /** Number of unfinished uploads: saving now would lose them. */
    get pendingCount() {
      return countPending()
    },
    get failedCount() {
      return tiles.filter(({ status }) => status === 'failed').length
    },
    /** Error text if saving now would lose a file; undefined if the form can be saved. */
    get errorText() {
      if (this.pendingCount) return '文件正在上传，请稍候'
      return this.failedCount ? '有文件上传失败，请重试或删除' : undefined
    },
  }
}

export type Uploads<Stored extends StoredFile = StoredFile> = ReturnType<typeof useUploads<Stored>>

const areStoredFiles = <Stored extends StoredFile>(
  files: StoredFiles | Stored[],
): files is Stored[] => Array.isArray(files) && files[0] instanceof Object

const toStoredFiles = <Stored extends StoredFile>(files: StoredFiles | Stored[]) =>
  areStoredFiles(files)
    ? files
    : storedUrls(files).map((address) => ({ address, url: address }) as Stored)

/** `useUploads` for documents: up to three upload in parallel, all of them unmodified. */
export const useDocuments = <Stored extends StoredFile>(uploadFile: FileUploader<Stored>) =>
  useUploads(uploadFile, { maxParallelUploads: 3, keepOriginals: true })
