import { fetchDocument, FileRefused } from '@/api/client/upload'
import { loadingWhile, toast } from '@/app/messages'
import type { DeviceFile } from '@/device/deviceFile'
import { handOver } from '@/device/shareOrSave'

/** Shows a document with the system's viewer, once it has been fetched. */
export async function openFetched(
  fetchIt: () => Promise<DeviceFile>,
  { waiting = '正在打开...', failed = '打开失败' } = {},
) {
  try {
    await loadingWhile(waiting, async () => handOver.open(await fetchIt()))
  } catch (cause) {
    console.warn(cause)
    toast(cause instanceof FileRefused ? cause.message : failed)
  }
}

export const openDocument = (name: string) => openFetched(() => fetchDocument(name))
