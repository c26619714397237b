import { runOutsideApp } from './appShell'
import {
  type DeviceFile,
  ensureFilePath,
  fetchFile,
  saveAsDownload,
  toSafeFileName,
} from './deviceFile'
import { facility, platform } from './facility'
import { PermissionRefused } from './permissions'

interface SharedContent {
  title?: string
  text?: string
  link?: string
  file?: DeviceFile
}

/** A browser that can't share copies the link or text instead, or downloads the file. */
type ShareOutcome = 'shared' | 'cancelled' | 'copied' | 'downloaded'

/** Opens, saves, shares and copies files and texts. */
interface FileActionsFacility {
  /** Shows a document in the system's viewer; throws if no app can read it. A browser shows or downloads it. */
  open: (file: DeviceFile) => Promise<void>
  /** Saves a copy in the phone's documents folder, where file managers show it. A browser downloads the file. */
  saveToDocuments: (file: DeviceFile) => Promise<DeviceFile>
  /** Throws `PermissionRefused` if the user refuses the permission. A browser downloads the file. */
  saveToAlbum: (file: DeviceFile, kind: 'picture' | 'video') => Promise<void>
  share: (content: SharedContent) => Promise<ShareOutcome>
  copy: (text: string) => Promise<void>
}

const albumName = 'Fenvale'

async function copy(text: string) {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyFromField(text)
  }
}

/** Fallback for older web views and for pages without HTTPS. */
function copyFromField(text: string) {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (!isCopied) throw new Error('The text can not be copied')
}

/** Types that are safe in a browser tab. HTML and SVG could run scripts with the app's origin. */
const viewableTypes = /^(application\/pdf|text\/plain|image\/(png|jpeg|gif|webp|bmp))\b/

async function shareInBrowser({ title, text, link, file }: SharedContent): Promise<ShareOutcome> {
  const shareData: ShareData = { title, text, url: link }
  if (file) shareData.files = [await fetchFile(file)]
  if ('canShare' in navigator && navigator.canShare(shareData)) {
    try {
      await runOutsideApp(() => navigator.share(shareData))
      return 'shared'
    } catch (error) {
      if ((error as DOMException).name === 'AbortError') return 'cancelled'
      // Some browsers refuse to share if the last tap was too long ago.
    }
  }
  if (file) {
    saveAsDownload(file)
    return 'downloaded'
  }
  await copy(link ?? text ?? '')
  return 'copied'
}

export const fileActions = facility<FileActionsFacility>({
  async native() {
    const [{ FileViewer }, { Directory, Filesystem }, { Media }, { Share }] = await Promise.all([
      import('@capacitor/file-viewer'),
      import('@capacitor/filesystem'),
      import('@capacitor-community/media'),
      import('@capacitor/share'),
    ])
    /** Returns the album to save to. Android needs its folder; iOS has one album for everything. */
    async function prepareAlbum() {
      if (platform() !== 'android') return undefined
      // Fails if the album already exists.
      await Media.createAlbum({ name: albumName }).catch(() => {})
      return `${(await Media.getAlbumsPath()).path}/${albumName}`
    }
    return {
      async open(file) {
        await FileViewer.openDocumentFromLocalPath({ path: await ensureFilePath(file) })
        // The URL is no longer needed: the viewer reads the file from the phone's storage.
        URL.revokeObjectURL(file.address)
      },
      async saveToDocuments(file) {
        const { uri: path } = await Filesystem.copy({
          from: await ensureFilePath(file),
          to: toSafeFileName(file.name),
          toDirectory: Directory.Documents,
        })
        return { ...file, path }
      },
      async saveToAlbum(file, kind) {
        const target = { path: await ensureFilePath(file), albumIdentifier: await prepareAlbum() }
        try {
          await runOutsideApp(() =>
            kind === 'video' ? Media.saveVideo(target) : Media.savePhoto(target),
          )
        } catch (error) {
          const isDenied = (error as { code?: string }).code === 'accessDenied'
          throw isDenied ? new PermissionRefused('album') : error
        }
      },
      async share({ title, text, link, file }) {
        const files = file && [await ensureFilePath(file)]
        try {
          await runOutsideApp(() =>
            Share.share({ title, text, url: link, files, dialogTitle: '分享' }),
          )
          return 'shared'
        } catch (error) {
          if ((error as Error).message === 'Share canceled') return 'cancelled'
          throw error
        }
      },
      copy,
    }
  },
  browser: () => ({
    async open(file) {
      const { type } = await fetchFile(file)
      if (!viewableTypes.test(type) || !window.open(file.address)) saveAsDownload(file)
    },
    async saveToDocuments(file) {
      saveAsDownload(file)
      return file
    },
    saveToAlbum: async (file) => saveAsDownload(file),
    share: shareInBrowser,
    copy,
  }),
})
