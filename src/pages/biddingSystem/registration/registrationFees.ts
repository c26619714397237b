import type { StringOrNumber } from '@/api/client/recordTypes'
import type { RegistrationFees } from '@/api/trading/biddingCalls'
import { formatThousands } from '@/utils/displayFormats'
import { isFlagSet } from '@/utils/isFlagSet'

export const paymentClosedText = '报名已结束，不能再缴费'
export const paymentSentText = '您已上传缴费凭证，审核中，请您耐心等待审核结果。'

/** Formats an amount in yuan. Text such as "面议" stays as it is. Returns "待定" if the amount is missing. */
export function formatFee(amount: StringOrNumber | null | undefined) {
  if ((amount ?? '') === '') return '待定'
  return Number.isNaN(Number(amount)) ? String(amount) : `${formatThousands(amount)}元`
}

type FeesDue = Pick<
  Partial<RegistrationFees>,
  'sfjnbzj' | 'bzj' | 'sfbmf' | 'bmf' | 'sfjzf' | 'jzf'
>

/** Returns the fees due, one line each. */
export const getFeeLines = ({ sfjnbzj, bzj, sfbmf, bmf, sfjzf, jzf }: FeesDue) =>
  [
    { flag: sfjnbzj, text: `保证金：${formatFee(bzj)}` },
    { flag: sfbmf, text: `报名费：${formatFee(bmf)}` },
    { flag: sfjzf, text: `鉴证服务费：${formatFee(jzf)}` },
  ]
    .filter(({ flag }) => isFlagSet(flag))
    .map(({ text }) => text)
