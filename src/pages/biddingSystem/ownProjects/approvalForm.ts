import { fetchApproval } from '@/api/trading/biddingCalls'
import type { OwnSupplyRow } from '@/api/trading/tradingListCalls'
import { fetchAndOpen } from '@/components/form/upload/openDocument'

const assets = ['农村集体经营性资产', '其他涉农产权']

/** Returns the service that generates the form for an asset type. */
export function formPath({
  jypzText = '',
  twolxText,
}: Pick<OwnSupplyRow, 'jypzText' | 'twolxText'>) {
  const pdfPath = (kind: string) => `/portal/api/wordPdf/${kind}/lrf/mh/pdfDomnload`
  if (jypzText === '林权') return pdfPath('lq')
  if (assets.includes(jypzText)) return pdfPath(twolxText === '宅基地' ? 'zjd' : 'jyxzc')
  return '/portal/api/tJyglLrfsq/getSQB'
}

/** Opens the trading centre's approval form for an application. */
export function openApprovalForm(row: OwnSupplyRow) {
  const { xmid, lrfid = '' } = row
  const fetchForm = () => fetchApproval(formPath(row), { xmid, lrfid })
  return fetchAndOpen(fetchForm, { waiting: '加载中' })
}
