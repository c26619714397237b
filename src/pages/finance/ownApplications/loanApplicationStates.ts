import type { SentApplication } from '@/api/money/ruralFinanceCalls'
import { getStateLook, type StateTable } from '@/components/cards/stateLook'
import { formatDateTime } from '@/utils/recordTimes'

export const applicationStates = {
  pending: getStateLook('待受理'),
  processed: getStateLook('已受理'),
} satisfies StateTable

/** Returns an application's data for its card. */
export const toApplicationCard = (application: SentApplication) => ({
  productName: application.dkmc || '-',
  orgName: application.groupName || '-',
  serialNo: application.jrsqId || '-',
  applyTime: formatDateTime(application.sqTime) || '-',
  businessType: String(application.lyqd) === '1' ? '客户申请' : '机构申请',
  applicant: application.jyztmc || '-',
  mobile: application.lxdh || '-',
  status: String(application.acceptState) === '1' ? ('processed' as const) : ('pending' as const),
})

type ApplicationCard = ReturnType<typeof toApplicationCard>

/** Whether the product, lender, number or applicant of an application contains the search text, ignoring case. */
export const matchesKeyword = (
  { productName, orgName, serialNo, applicant, mobile }: ApplicationCard,
  keyword: string,
) =>
  [productName, orgName, serialNo, applicant, mobile]
    .join(' ')
    .toLowerCase()
    .includes(keyword.toLowerCase())
