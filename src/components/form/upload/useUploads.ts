import {
  type MaybeRefOrGetter,
  onScopeDispose,
  reactive,
  shallowReactive,
  toRaw,
  toValue,
} from 'vue'
import { FileRefused, type StoredFile, type StoreFile } from '@/api/client/upload'
import { confirm, toast } from '@/app/messages'
import { onNetworkBack } from '@/app/onNetworkBack'
import { onPageShow } from '@/app/pageHooks'
import type { ChosenFile } from '@/device/deviceFile'
import type { MediaChoice } from '@/device/mediaChooser'
import { getFileType } from '@/utils/fileType'
import { storedAddresses, type StoredFiles } from '@/utils/storedAddresses'
import { smallerPhoto } from './smallerPhoto'

/** One file of a list, as the list shows it. */
export interface ShownFile {
  /** Where it can be seen: on the device, once stored on the server. */
  url: string
  status?: 'waiting' | 'uploading' | 'success' | 'failed'
  message?: string
  /** Share sent, from 0 to 1. */
  progress?: number
  /** The copy on the device, which shows without loading. */
  local?: ChosenFile
  /** Another try after a failure. */
  retry?: () => void
  /** Takes it out of its list, and ends its upload. */
  remove?: () => void
}

export const addressOf = ({ url, local }: ShownFile) => local?.address ?? url

export const isVideo = ({ url, local }: ShownFile) =>
  local ? local.file.type.startsWith('video/') : getFileType(url) === 'video'

const keys = new WeakMap<ShownFile, symbol>()
/** A tile stays itself when one before it goes: its picture needn't load again, and a second tap isn't for it. */
export function keyOf(file: ShownFile) {
  const key = keys.get(file) ?? Symbol()
  keys.set(file, key)
  return key
}

export interface PickedFile extends ChosenFile {
  url: string
  /** Documents come from the phone's files. */
  source: MediaChoice['source'] | 'files'
  /** Where the phone pointed when it was taken, in degrees; null without a compass. */
  heading?: number | null
}

export interface UploadTile<Stored extends StoredFile = StoredFile> extends Required<
  Omit<ShownFile, 'local'>
> {
  local?: ChosenFile
  heading: number | null
  /** What the service answered. */
  stored?: Stored
}

interface Options {
  /** How many files travel side by side. */
  atOnce?: number
  /** Photos go as they were chosen, in full resolution and whatever their size. */
  untouched?: MaybeRefOrGetter<boolean>
}

/**
 * The photos, videos or documents of a form. Each tile owns its file, its state and what the server
 * made of it, so the page reads its fields from the tiles when it saves.
 */
export function useUploads<Stored extends StoredFile>(
  store: StoreFile<Stored>,
  { atOnce = 1, untouched = false }: Options = {},
) {
  type Tile = UploadTile<Stored>
  const tiles = shallowReactive<Tile[]>([])
  const transfers = new Map<Tile, AbortController>()
  /** How many files were under way after the last choice. */
  let chosen = 0
  /** The service's words on those that it refused. */
  let refusals: string[] = []
  /** How often the network or the page has come back. */
  let returns = 0

  function append(particulars: Partial<Tile> & Pick<Tile, 'url' | 'status'>) {
    const tile: Tile = reactive({
      message: '',
      progress: 0,
      heading: null,
      retry() {
        if (tile.status !== 'failed') return
        wait(tile)
        startNext()
      },
      remove() {
        const index = tiles.indexOf(tile)
        if (index >= 0) tiles.splice(index, 1)
        release(tile)
        startNext()
      },
      ...particulars,
    }) as Tile
    tiles.push(tile)
  }

  const wait = (tile: Tile) => Object.assign(tile, { status: 'waiting', message: '等待上传' })

  function release(tile: Tile) {
    transfers.get(tile)?.abort()
    if (tile.local) URL.revokeObjectURL(tile.local.address)
  }

  function startNext() {
    const free = atOnce - tiles.filter(({ status }) => status === 'uploading').length
    const waiting = tiles.filter(({ status }) => status === 'waiting')
    for (const tile of waiting.slice(0, Math.max(free, 0))) void upload(tile)
    if (refusals.length && !countPending()) tellRefusals()
  }

  const countPending = () =>
    tiles.filter(({ status }) => status === 'waiting' || status === 'uploading').length

  /** One of several photos may be refused minutes after they were chosen, so that message waits until it is read. */
  function tellRefusals() {
    const title = `有${refusals.length}个没有添加`
    const content = [...new Set(refusals)].join('\n')
    if (chosen > 1) void confirm({ title, content, confirmText: '知道了', single: true })
    else toast(content, { duration: 2000 })
    refusals = []
  }

  async function upload(tile: Tile) {
    const transfer = new AbortController()
    transfers.set(tile, transfer)
    Object.assign(tile, { status: 'uploading', message: '上传中', progress: 0 })
    const before = returns
    try {
      if (!toValue(untouched)) tile.local = await smallerPhoto(tile.local!)
      transfer.signal.throwIfAborted()
      tile.stored = await store(toRaw(tile.local!.file), {
        signal: transfer.signal,
        onProgress: (share) => (tile.progress = share),
      })
      Object.assign(tile, { status: 'success', message: '', url: tile.stored.url })
    } catch (error) {
      if (transfer.signal.aborted) return
      if (error instanceof FileRefused) {
        if (!error.mayPass) {
          refusals.push(error.message)
          return tile.remove()
        }
        toast(error.message, { duration: 2000 })
      }
      console.warn(error)
      // A phone may tell of a broken transfer only after it has come back.
      if (returns > before) wait(tile)
      else Object.assign(tile, { status: 'failed', message: '上传失败' })
    }
    startNext()
  }

  /** What a break has stopped goes on without a tap on each photo. */
  function goOn() {
    returns++
    for (const tile of tiles) tile.retry()
  }
  onPageShow(goOn)
  onNetworkBack(goOn)
  onScopeDispose(() => tiles.forEach(release))

  return {
    tiles,
    /** Takes what `MyUpload` and the choosers report. */
    add({ file }: { file: PickedFile | PickedFile[] }) {
      for (const { heading = null, url, ...local } of [file].flat())
        append({ url, local, heading, status: 'waiting', message: '等待上传' })
      chosen = countPending()
      startNext()
    },
    /** Shows what a loaded record holds, in place of what was there. */
    load(files: StoredFiles | Stored[], headings: (number | null)[] = []) {
      for (const tile of [...tiles]) tile.remove()
      for (const [index, stored] of storedFiles(files).entries()) {
        const heading = headings[index] ?? null
        append({ url: stored.url, stored, heading, status: 'success' })
      }
    },
    /** What the record keeps, in the order shown. Unfinished and failed files are not among it. */
    get addresses() {
      return tiles.flatMap(({ stored }) => stored?.address ?? [])
    },
    /** Files still on their way: saving now would lose them. */
    get pending() {
      return countPending()
    },
    get failed() {
      return tiles.filter(({ status }) => status === 'failed').length
    },
    /** What stands against saving now; nothing may be lost without a word. */
    get problem() {
      if (this.pending) return '文件正在上传，请稍候'
      return this.failed ? '有文件上传失败，请点这里重试或删除' : undefined
    },
  }
}

export type Uploads<Stored extends StoredFile = StoredFile> = ReturnType<typeof useUploads<Stored>>

const areFiles = <Stored extends StoredFile>(files: StoredFiles | Stored[]): files is Stored[] =>
  Array.isArray(files) && files[0] instanceof Object

const storedFiles = <Stored extends StoredFile>(files: StoredFiles | Stored[]) =>
  areFiles(files)
    ? files
    : storedAddresses(files).map((address) => ({ address, url: address }) as Stored)

/** Documents travel side by side, and exactly as they were chosen. */
export const useDocuments = <Stored extends StoredFile>(store: StoreFile<Stored>) =>
  useUploads(store, { atOnce: 3, untouched: true })
