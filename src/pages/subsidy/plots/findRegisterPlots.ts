import { getRegisterPlots } from '@/api/money/subsidyCalls'
import { networkErrorText, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'

/**
 * Returns an applicant's registered plots. If there are none or the request fails, shows a toast and returns undefined.
 * If the user has left the page meanwhile, returns undefined without a toast.
 */
export async function findRegisterPlots(search: Parameters<typeof getRegisterPlots>[0]) {
  const isStillHere = rememberPage()
  const reply = await getRegisterPlots(search).catch(() => undefined)
  if (!isStillHere()) return undefined
  if (reply?.code === 200 && reply.data?.length) return reply.data
  if (!reply) toast(networkErrorText)
  else if (reply.code === 200) toast('未查询到相关地块信息，请重新填写信息！')
  else toast('地块信息查询错误，请联系后端人员！')
  return undefined
}
