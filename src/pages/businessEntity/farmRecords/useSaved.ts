import type { ApiReply } from '@/api/client/request'
import { emit } from '@/app/events'
import { toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'

/** Ends a form of the farm: the list below loads again by `event`, and a refused record stays for another try. */
export function useSaved(
  event: 'refreshList' | 'refreshFarmingList' | 'refreshSeeList' | 'refreshSaleList',
) {
  const { navigateBack } = useNavigation()

  return async function saved({ code }: ApiReply, told = '保存成功') {
    if (code !== 200) return
    emit(event)
    await navigateBack()
    toast(told, { icon: 'success' })
  }
}
