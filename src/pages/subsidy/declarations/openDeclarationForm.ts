import { fetchDeclarationForm } from '@/api/money/subsidyCalls'
import { loadingWhile, toast } from '@/app/messages'
import { handOver } from '@/device/shareOrSave'

/** Shows the printed form of a declaration. */
export async function openDeclarationForm(id: string) {
  try {
    await loadingWhile('正在下载', async () => handOver.open(await fetchDeclarationForm(id)))
  } catch (cause) {
    console.warn(cause)
    toast('下载失败')
  }
}
