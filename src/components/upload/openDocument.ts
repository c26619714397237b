import { fetchDocument } from '@/api/upload'
import { hideLoading, showLoading, toast } from '@/app/messages'
import { handOver } from '@/device/handOver'

/** Shows a stored document with the system's viewer. */
export async function openDocument(name: string) {
  showLoading('正在打开...')
  try {
    await handOver.open(await fetchDocument(name))
  } catch (error) {
    console.warn(error)
    toast('打开失败')
  } finally {
    hideLoading()
  }
}
