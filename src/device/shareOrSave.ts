import { outsideApp } from './appShell'
import { type DeviceFile, fetchFile, pathOf, safeName, saveAsDownload } from './deviceFile'
import { facility, platform } from './facility'
import { PermissionRefused } from './permissions'

interface SharedContent {
  title?: string
  text?: string
  link?: string
  file?: DeviceFile
}

/** Without a share sheet, a browser copies the link or text and downloads the file. */
type ShareOutcome = 'shared' | 'cancelled' | 'copied' | 'downloaded'

/** Files and texts that leave the app. */
interface HandOverFacility {
  /** Shows a document with the system's viewer. Fails where no app can read it. */
  open: (file: DeviceFile) => Promise<void>
  /** Puts a copy among the phone's documents, where the user's file manager shows it. A browser downloads the file. */
  keep: (file: DeviceFile) => Promise<DeviceFile>
  /** A refusal by the user fails with `PermissionRefused`. A browser downloads the file. */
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

/** The way of older web views, and of pages without encryption. */
function copyFromField(text: string) {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('The text can not be copied')
}

/** HTML and SVG could run their scripts as if they were the app's own. */
const shownByBrowser = /^(application\/pdf|text\/plain|image\/(png|jpeg|gif|webp|bmp))\b/

async function shareInBrowser({ title, text, link, file }: SharedContent): Promise<ShareOutcome> {
  const data: ShareData = { title, text, url: link }
  if (file) data.files = [await fetchFile(file)]
  if ('canShare' in navigator && navigator.canShare(data)) {
    try {
      await outsideApp(() => navigator.share(data))
      return 'shared'
    } catch (error) {
      if ((error as DOMException).name === 'AbortError') return 'cancelled'
      // Some browsers refuse it when the tap lies too far back.
    }
  }
  if (file) {
    saveAsDownload(file)
    return 'downloaded'
  }
  await copy(link ?? text ?? '')
  return 'copied'
}

export const handOver = facility<HandOverFacility>({
  async native() {
    const [{ FileViewer }, { Directory, Filesystem }, { Media }, { Share }] = await Promise.all([
      import('@capacitor/file-viewer'),
      import('@capacitor/filesystem'),
      import('@capacitor-community/media'),
      import('@capacitor/share'),
    ])
    /** Android wants an album by its folder; iOS has one of its own for everything. */
    async function ownAlbum() {
      if (platform() !== 'android') return undefined
      // It fails each time but the first: the album exists.
      await Media.createAlbum({ name: albumName }).catch(() => {})
      return `${(await Media.getAlbumsPath()).path}/${albumName}`
    }
    return {
      async open(file) {
        await FileViewer.openDocumentFromLocalPath({ path: await pathOf(file) })
        // The viewer reads what was written out.
        URL.revokeObjectURL(file.address)
      },
      async keep(file) {
        const { uri: path } = await Filesystem.copy({
          from: await pathOf(file),
          to: safeName(file.name),
          toDirectory: Directory.Documents,
        })
        return { ...file, path }
      },
      async saveToAlbum(file, kind) {
        const target = { path: await pathOf(file), albumIdentifier: await ownAlbum() }
        try {
          await outsideApp(() =>
            kind === 'video' ? Media.saveVideo(target) : Media.savePhoto(target),
          )
        } catch (error) {
          const refused = (error as { code?: string }).code === 'accessDenied'
          throw refused ? new PermissionRefused('album') : error
        }
      },
      async share({ title, text, link, file }) {
        const files = file && [await pathOf(file)]
        try {
          await outsideApp(() =>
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
      if (!shownByBrowser.test(type) || !window.open(file.address)) saveAsDownload(file)
    },
    async keep(file) {
      saveAsDownload(file)
      return file
    },
    saveToAlbum: async (file) => saveAsDownload(file),
    share: shareInBrowser,
    copy,
  }),
})
