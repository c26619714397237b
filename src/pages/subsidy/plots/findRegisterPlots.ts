import { getRegisterPlots } from '@/api/money/subsidyCalls'
import { noAnswer, toast } from '@/app/messages'
import { rememberPage } from '@/app/rememberPage'

/** An applicant's registered plots; nothing where he has been told why there are none, or has left meanwhile. */
export async function findRegisterPlots(search: Parameters<typeof getRegisterPlots>[0]) {
  const stillHere = rememberPage()
  const reply = await getRegisterPlots(search).catch(() => undefined)
  if (!stillHere()) return undefined
  if (reply?.code === 200 && reply.data?.length) return reply.data
  if (!reply) toast(noAnswer)
  else if (reply.code === 200) toast('未查询到相关地块信息，请重新填写信息！')
  else toast('地块信息查询错误，请联系后端人员！')
  return undefined
}
