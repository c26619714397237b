import { fetchApproval } from '@/api/trading/biddingCalls'
import type { OwnSupplyRow } from '@/api/trading/tradingListCalls'
import { loadingWhile, toast } from '@/app/messages'
import { handOver } from '@/device/shareOrSave'

const assets = ['农村集体经营性资产', '其他涉农产权']

/** The service that draws up the form of a variety. */
export function formPath({
  jypzText = '',
  twolxText,
}: Pick<OwnSupplyRow, 'jypzText' | 'twolxText'>) {
  const drawn = (kind: string) => `/portal/api/wordPdf/${kind}/lrf/mh/pdfDomnload`
  if (jypzText === '林权') return drawn('lq')
  if (assets.includes(jypzText)) return drawn(twolxText === '宅基地' ? 'zjd' : 'jyxzc')
  return '/portal/api/tJyglLrfsq/getSQB'
}

/** Shows the form on which the trading centre decides about an application. */
export async function openApprovalForm(row: OwnSupplyRow) {
  const { xmid, lrfid = '' } = row
  try {
    await loadingWhile('加载中', async () =>
      handOver.open(await fetchApproval(formPath(row), { xmid, lrfid })),
    )
  } catch (cause) {
    console.warn(cause)
    toast('打开失败')
  }
}
