import { fetchDocument, FileRefused } from '@/api/client/upload'
import { loadingWhile } from '@/app/loadingWhile'
import { toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'
import type { DeviceFile } from '@/device/deviceFile'
import { handOver } from '@/device/shareOrSave'

/** Shows a document with the system's viewer, once it has been fetched. */
export async function openFetched(
  fetchIt: () => Promise<DeviceFile>,
  { waiting = '正在打开...', failed = '打开失败' } = {},
) {
  const stillHere = rememberPage()
  try {
    await loadingWhile(waiting, async () => {
      const file = await fetchIt()
      if (stillHere()) await handOver.open(file)
    })
  } catch (cause) {
    console.warn(cause)
    if (stillHere()) toast(cause instanceof FileRefused ? cause.message : failed)
  }
}

export const openDocument = (name: string) => openFetched(() => fetchDocument(name))
