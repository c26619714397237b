import { fetchApproval } from '@/api/trading/biddingCalls'
import type { OwnSupplyRow } from '@/api/trading/tradingListCalls'
import { fetchAndOpen } from '@/components/form/upload/openDocument'

const typesWithAssetForm = ['农村集体经营性资产', '其他涉农产权']

/** Returns the path of the service that generates the approval form for a variety of property. */
export function getFormPath({
  jypzText = '',
  twolxText,
}: Pick<OwnSupplyRow, 'jypzText' | 'twolxText'>) {
  const pdfPath = (kind: string) => `/portal/api/wordPdf/${kind}/lrf/mh/pdfDomnload`
  if (jypzText === '林权') return pdfPath('lq')
  if (typesWithAssetForm.includes(jypzText))
    return pdfPath(twolxText === '宅基地' ? 'zjd' : 'jyxzc')
  return '/portal/api/tJyglLrfsq/getSQB'
}

/** Opens the trading centre's approval form for the user's registration. */
export function openApprovalForm(row: OwnSupplyRow) {
  const { xmid, lrfid = '' } = row
  const fetchForm = () => fetchApproval(getFormPath(row), { xmid, lrfid })
  return fetchAndOpen(fetchForm, { loadingText: '加载中' })
}
