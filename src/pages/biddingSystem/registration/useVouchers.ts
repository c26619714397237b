import { storedDocument, storeDocument } from '@/api/client/upload'
import type { Fees } from '@/api/trading/biddingCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { isFlagSet } from '@/utils/isFlagSet'

type Dues = Pick<Partial<Fees>, 'sfjnbzj' | 'sfbmf'>

const splitNames = (text: string | undefined) => (text ?? '').split(',').filter(Boolean)

/** Photos of the payment vouchers, keyed by the server's field names. */
export function useVouchers() {
  const bzjpz = useUploads(storeDocument)
  const bmfpz = useUploads(storeDocument)
  /** Can't be changed here; sent back unchanged. */
  let jzfpz = ''
  return {
    bzjpz,
    bmfpz,
    load(fees: Partial<Fees>) {
      bzjpz.load(splitNames(fees.bzjpz).map(storedDocument))
      bmfpz.load(splitNames(fees.bmfpz).map(storedDocument))
      jzfpz = fees.jzfpz ?? ''
    },
    /** Returns why vouchers can't be submitted. */
    problem({ sfjnbzj, sfbmf }: Dues) {
      if (bzjpz.pendingCount || bmfpz.pendingCount) return '请等待图片上传成功'
      const isVoucherMissing =
        (isFlagSet(sfjnbzj) && !bzjpz.tiles.length) || (isFlagSet(sfbmf) && !bmfpz.tiles.length)
      return isVoucherMissing ? '请上传相关凭证后再提交！' : (bzjpz.errorText ?? bmfpz.errorText)
    },
    get names() {
      return { bzjpz: bzjpz.addresses.join(), bmfpz: bmfpz.addresses.join(), jzfpz }
    },
  }
}

export type Vouchers = ReturnType<typeof useVouchers>
