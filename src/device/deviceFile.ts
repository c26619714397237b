/** A file that the device holds: chosen, downloaded or drawn. */
export interface DeviceFile {
  name: string
  /** Usable in `<img>`, `<video>` and `fetch`. */
  address: string
  /** A `file://` address, where the phone's storage holds it and not the web view alone. */
  path?: string
}

export interface ChosenFile extends DeviceFile {
  /** What an upload sends; it also knows type and size. */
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
 * Names come from servers too: what is left can't point into another folder, and reads as it is written. Phones take
 * some 80 Chinese characters; the ending tells them what opens the file.
 */
export function safeName(name: string) {
  const written = name.replace(/[\p{Cc}\p{Cf}]/gu, '')
  const [ending = ''] = /\.[^.]{1,10}$/.exec(written) ?? []
  const stem = [...written.slice(0, written.length - ending.length)].slice(0, 80).join('')
  return (stem + ending).replace(/[/\\:*?"<>|]/g, '_').replace(/^\.+/, '_')
}

let folders = 0
/** A folder of the phone's cache for one file alone: others may have its name, at the same moment too. */
export const newFolder = () => `${Date.now()}-${++folders}`

const base64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''))
    reader.onerror = () => reject(reader.error ?? new Error('The file can not be read'))
    reader.readAsDataURL(blob)
  })

/** Plug-ins take files by their path, so what the web view alone holds is written out first. */
export async function pathOf(file: DeviceFile) {
  if (file.path) return file.path
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { uri } = await Filesystem.writeFile({
    path: `${newFolder()}/${safeName(file.name)}`,
    directory: Directory.Cache,
    data: await base64(await fetchFile(file)),
    recursive: true,
  })
  return uri
}

/** Where a file lies, as its user may look for it. */
export const readablePath = ({ path, name }: DeviceFile) =>
  path ? decodeURIComponent(path).replace(/^file:\/\//, '') : name

/** The browser's own way to hand a file to its user. It may ask him first: the address holds for a while. */
export function saveAsDownload({ name, address }: DeviceFile) {
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(address), 600_000)
}
