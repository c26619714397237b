import { fetchDocument } from '@/api/client/upload'
import { loadingWhile, toast } from '@/app/messages'
import { handOver } from '@/device/shareOrSave'

/** Shows a stored document with the system's viewer. */
export async function openDocument(name: string) {
  try {
    await loadingWhile('正在打开...', async () => handOver.open(await fetchDocument(name)))
  } catch (error) {
    console.warn(error)
    toast('打开失败')
  }
}
