import type { StringOrNumber } from '@/api/client/recordTypes'
import type { RegistrationFees } from '@/api/trading/biddingCalls'
import { formatThousands } from '@/utils/displayFormats'
import { isFlagSet } from '@/utils/isFlagSet'

/** Formats an amount in yuan. Text such as "面议" stays as it is. */
export const formatFee = (amount: StringOrNumber | null | undefined) =>
  Number.isNaN(Number(amount ?? 0)) ? String(amount) : `${formatThousands(amount)}元`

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
