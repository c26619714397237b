/** A file on the device that was chosen by the user, downloaded or created by the app. */
export interface DeviceFile {
  name: string
  /** URL for `<img>`, `<video>` and `fetch`. */
  address: string
  /** `file://` URL, if the app has stored the file on the phone. */
  path?: string
}

export interface ChosenFile extends DeviceFile {
  /** File to upload. It also has a type and a size. */
  file: File
}

export const toChosenFile = (file: File): ChosenFile => ({
  name: file.name,
  address: URL.createObjectURL(file),
  file,
})

/** Types of the videos that iPhones record, by file extension. */
const videoTypes: Partial<Record<string, string>> = {
  mov: 'video/quicktime',
  mp4: 'video/mp4',
  m4v: 'video/mp4',
}

/** Reads a device file into a `File`, through its URL. */
export async function fetchFile({ name, address: url }: DeviceFile) {
  const reply = await fetch(url)
  // For videos, iPhones send neither an HTTP status nor a type. An unreadable file rejects the promise.
  if (!reply.ok && reply.status !== 0) throw new Error(`${name} can not be read: ${reply.status}`)
  const blob = await reply.blob()
  const type = blob.type || videoTypes[name.split('.').at(-1)!.toLowerCase()]
  return new File([blob], name, { type })
}

/**
 * Sanitizes a file name, which may come from a server. Replaces path characters, and removes invisible ones, which can
 * disguise the extension. Keeps 80 characters and the extension, because phones refuse longer Chinese names.
 */
export function toSafeFileName(name: string) {
  const visibleName = name.replace(/[\p{Cc}\p{Cf}]/gu, '')
  const [fileExtension = ''] = /\.[^.]{1,10}$/.exec(visibleName) ?? []
  const stem = [...visibleName.slice(0, visibleName.length - fileExtension.length)]
    .slice(0, 80)
    .join('')
  return (stem + fileExtension).replace(/[/\\:*?"<>|]/g, '_').replace(/^\.+/, '_')
}

let folderCount = 0
/** Returns a unique name for a cache folder with a single file, because several files may have the same name. */
export const createFolderName = () => `${Date.now()}-${++folderCount}`

const toBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(reader.error ?? new Error('The file can not be read'))
    reader.readAsDataURL(blob)
  })

/** Returns a file's path for plug-ins. A file that exists only in the web view is first written to the cache. */
export async function ensureFilePath(file: DeviceFile) {
  if (file.path) return file.path
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { uri } = await Filesystem.writeFile({
    path: `${createFolderName()}/${toSafeFileName(file.name)}`,
    directory: Directory.Cache,
    data: await toBase64(await fetchFile(file)),
    recursive: true,
  })
  return uri
}

/** Returns a file's path as text for the user; its name if it has no path. */
export const getDisplayPath = ({ path, name }: DeviceFile) =>
  path ? decodeURIComponent(path).replace(/^file:\/\//, '') : name

/**
 * Downloads a file through the browser. The browser may ask the user first, so the URL stays valid for ten minutes.
 */
export function saveAsDownload({ name, address: url }: DeviceFile) {
  const link = document.createElement('a')
  link.href = url
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(url), 600_000)
}
