import { getLoanProduct, type LoanDetail } from '@/api/money/ruralFinanceCalls'
import { toast } from '@/app/messages'
import { useNavigation, usePage } from '@/app/pageHooks'
import { hasUnsavedInput } from '@/app/pageStack'
import { rememberPage } from '@/app/rememberPage'
import { useRecord } from '@/components/page/useRecord'

/** Loads a page's loan product. If the server returns an error, navigates back, unless the user has typed something. */
export function useLoanProduct(id: string) {
  const page = usePage()
  const isStillHere = rememberPage(page)
  const { navigateBack } = useNavigation()

  async function load() {
    if (!id) return { code: 200, data: {} }
    const reply = await getLoanProduct(id)
    if (reply.code === 200) return { ...reply, data: reply.data ?? {} }
    if (!isStillHere() || hasUnsavedInput(page)) return reply
    await navigateBack()
    setTimeout(() => toast('本产品暂未开放', { duration: 2000 }), 200)
    return reply
  }
  return useRecord<LoanDetail>(load)
}
