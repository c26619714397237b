import { fetchApproval } from '@/api/trading/biddingCalls'
import type { OwnSupplyRow } from '@/api/trading/tradingListCalls'
import { openFetched } from '@/components/form/upload/openDocument'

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
export function openApprovalForm(row: OwnSupplyRow) {
  const { xmid, lrfid = '' } = row
  const fetchIt = () => fetchApproval(formPath(row), { xmid, lrfid })
  return openFetched(fetchIt, { waiting: '加载中' })
}
