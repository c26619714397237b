/** A file that the device holds: chosen, downloaded or drawn. */
export interface DeviceFile {
  name: string
  /** URL for `<img>`, `<video>` and `fetch`. */
  address: string
  /** `file://` URL, if the file is in the phone's storage and not only in the web view. */
  path?: string
}

export interface ChosenFile extends DeviceFile {
  /** File to upload. It also has a type and a size. */
  file: File
}

export const chosenFile = (file: File): ChosenFile => ({
  name: file.name,
  address: URL.createObjectURL(file),
  file,
})

/** Reads a file that the native shell serves to the web view. */
export async function fetchFile({ name, address }: DeviceFile) {
  const reply = await fetch(address)
  if (!reply.ok) throw new Error(`${name} can not be read: ${reply.status}`)
  const blob = await reply.blob()
  return new File([blob], name, { type: blob.type })
}

/**
 * Returns a safe file name, because names may come from servers: without paths or invisible characters that change how
 * it reads. Phones accept about 80 Chinese characters; the extension decides which app opens the file.
 */
export function safeName(name: string) {
  const visibleName = name.replace(/[\p{Cc}\p{Cf}]/gu, '')
  const [fileExtension = ''] = /\.[^.]{1,10}$/.exec(visibleName) ?? []
  const stem = [...visibleName.slice(0, visibleName.length - fileExtension.length)]
    .slice(0, 80)
    .join('')
  return (stem + fileExtension).replace(/[/\\:*?"<>|]/g, '_').replace(/^\.+/, '_')
}

let folderCount = 0
/** Returns a new cache folder for one file alone: other files may have the same name, even at the same moment. */
export const newFolderName = () => `${Date.now()}-${++folderCount}`

const toBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(reader.error ?? new Error('The file can not be read'))
    reader.readAsDataURL(blob)
  })

/** Returns a file's path for plug-ins. A file that is only in the web view is written out first. */
export async function ensureFilePath(file: DeviceFile) {
  if (file.path) return file.path
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { uri } = await Filesystem.writeFile({
    path: `${newFolderName()}/${safeName(file.name)}`,
    directory: Directory.Cache,
    data: await toBase64(await fetchFile(file)),
    recursive: true,
  })
  return uri
}

/** Returns a file's path in readable form, for the user. */
export const readablePath = ({ path, name }: DeviceFile) =>
  path ? decodeURIComponent(path).replace(/^file:\/\//, '') : name

/**
 * Downloads a file through the browser. The browser may ask the user first, so the address stays valid for ten minutes.
 */
export function saveAsDownload({ name, address }: DeviceFile) {
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(address), 600_000)
}
