import type { SentApplication } from '@/api/money/ruralFinanceCalls'
import { stateLook, type StateTable } from '@/components/cards/stateLook'
import { formatDateTime } from '@/utils/recordTimes'

export const states = {
  pending: stateLook('待受理'),
  processed: stateLook('已受理'),
} satisfies StateTable

/** Returns an application's data for its card. */
export const toApplicationCard = (sent: SentApplication) => ({
  productName: sent.dkmc || '-',
  orgName: sent.groupName || '-',
  serialNo: sent.jrsqId || '-',
  applyTime: formatDateTime(sent.sqTime) || '-',
  businessType: String(sent.lyqd) === '1' ? '客户申请' : '机构申请',
  applicant: sent.jyztmc || '-',
  mobile: sent.lxdh || '-',
  status: String(sent.acceptState) === '1' ? ('processed' as const) : ('pending' as const),
})

type ApplicationCard = ReturnType<typeof toApplicationCard>

/** Whether a row contains the typed text, ignoring case. */
export const matchesKeyword = (
  { productName, orgName, serialNo, applicant, mobile }: ApplicationCard,
  keyword: string,
) =>
  [productName, orgName, serialNo, applicant, mobile]
    .join(' ')
    .toLowerCase()
    .includes(keyword.toLowerCase())
