import type { Code } from '@/api/client/recordTypes'
import type { Fees } from '@/api/trading/biddingCalls'
import { formatThousands } from '@/utils/displayFormats'
import { isFlagSet } from '@/utils/isFlagSet'

/** Formats an amount in yuan; some amounts are already text. */
export const feeText = (amount: Code | null | undefined) =>
  Number.isNaN(Number(amount ?? 0)) ? String(amount) : `${formatThousands(amount)}元`

type FeesDue = Pick<Partial<Fees>, 'sfjnbzj' | 'bzj' | 'sfbmf' | 'bmf' | 'sfjzf' | 'jzf'>

/** Returns the fees due, one line each. */
export const feeLines = ({ sfjnbzj, bzj, sfbmf, bmf, sfjzf, jzf }: FeesDue) =>
  [
    { flag: sfjnbzj, text: `保证金：${feeText(bzj)}` },
    { flag: sfbmf, text: `报名费：${feeText(bmf)}` },
    { flag: sfjzf, text: `鉴证服务费：${feeText(jzf)}` },
  ]
    .filter(({ flag }) => isFlagSet(flag))
    .map(({ text }) => text)
