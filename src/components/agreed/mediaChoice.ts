import type { PickedFile } from '../form/upload/useUploads'

/** What the agreed choosers hand to their pages. */
export interface ChosenMedia {
  tempFilePaths: string[]
  /** The only file, where one is chosen. */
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
