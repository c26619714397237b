import type { PickedFile } from '../form/upload/useUploads'

/** Payload of the event `onSuccess` of `ChooseImage` and `ImageUpload`. */
export interface ChosenMedia {
  tempFilePaths: string[]
  /** Path of the first file, for pages that let the user choose only one. */
  tempFilePath: string
  tempFiles: { path: string; size: number }[]
  /** The picked files, for an upload. */
  files: PickedFile[]
}

export function toChosenMedia(files: PickedFile[]): ChosenMedia {
  const tempFiles = files.map(({ url, file }) => ({ path: url, size: file.size }))
  const tempFilePaths = tempFiles.map(({ path }) => path)
  return { tempFilePaths, tempFilePath: tempFilePaths[0] ?? '', tempFiles, files }
}
