import type { PickedFile } from '../form/upload/useUploads'

/** Event payload of the agreed choosers, such as `ChooseImage`. */
export interface ChosenMedia {
  tempFilePaths: string[]
  /** The first file, for pages that let the user choose only one. */
  tempFilePath: string
  tempFiles: { path: string; size: number }[]
  /** The files themselves, for an upload. */
  files: PickedFile[]
}

export function choiceOf(files: PickedFile[]): ChosenMedia {
  const tempFiles = files.map(({ url, file }) => ({ path: url, size: file.size }))
  const tempFilePaths = tempFiles.map(({ path }) => path)
  return { tempFilePaths, tempFilePath: tempFilePaths[0] ?? '', tempFiles, files }
}
