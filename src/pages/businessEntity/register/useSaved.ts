import type { ApiReply } from '@/api/client/request'
import { emit } from '@/app/events'
import { toast } from '@/app/messages'
import { routeBelow, useNavigation } from '@/app/pageHooks'

/** Ends a form: the lists below load again by `event`, and a refused record stays for another try. */
export function useSaved(
  event:
    'refreshList' | 'refreshFarmingList' | 'refreshSeeList' | 'refreshSaleList' = 'refreshList',
) {
  const { navigateBack } = useNavigation()

  return async function saved(
    { code }: ApiReply,
    told = '保存成功',
    leave: () => Promise<unknown> = navigateBack,
  ) {
    if (code !== 200) return
    emit(event)
    await leave()
    toast(told, { icon: 'success' })
  }
}

/** Said of a new record. Home pages lead to forms too, and list nothing of what the user saves there. */
export const savedTo = (place: string) =>
  /(^|\/index)$/.test(routeBelow()) ? `保存成功，可在“${place}”里查看` : '保存成功'
