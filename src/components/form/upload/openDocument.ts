import { fetchDocument, FileRefusedError } from '@/api/client/upload'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import type { DeviceFile } from '@/device/deviceFile'
import { fileActions } from '@/device/shareOrSave'

/** Fetches a document and opens it in the system's viewer. */
export async function fetchAndOpen(
  fetchFile: () => Promise<DeviceFile>,
  { loadingText = '正在打开...', errorText = '打开失败' } = {},
) {
  const isStillHere = rememberPage()
  try {
    await loadingWhile(loadingText, async () => {
      const file = await fetchFile()
      if (isStillHere()) await fileActions.open(file)
    })
  } catch (cause) {
    console.warn(cause)
    if (isStillHere()) toast(cause instanceof FileRefusedError ? cause.message : errorText)
  }
}

export const openDocument = (name: string) => fetchAndOpen(() => fetchDocument(name))
