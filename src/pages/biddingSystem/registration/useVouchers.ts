import { storedDocument, storeDocument } from '@/api/client/upload'
import type { Fees } from '@/api/trading/biddingCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { isSet } from '@/utils/isSet'

type Dues = Pick<Partial<Fees>, 'sfjnbzj' | 'sfbmf'>

const namesIn = (text: string | undefined) => (text ?? '').split(',').filter(Boolean)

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
      bzjpz.load(namesIn(fees.bzjpz).map(storedDocument))
      bmfpz.load(namesIn(fees.bmfpz).map(storedDocument))
      jzfpz = fees.jzfpz ?? ''
    },
    /** Returns why they can't be submitted, if so. */
    problem({ sfjnbzj, sfbmf }: Dues) {
      if (bzjpz.pending || bmfpz.pending) return '请等待图片上传成功'
      const missing =
        (isSet(sfjnbzj) && !bzjpz.tiles.length) || (isSet(sfbmf) && !bmfpz.tiles.length)
      return missing ? '请上传相关凭证后再提交！' : (bzjpz.problem ?? bmfpz.problem)
    },
    get names() {
      return { bzjpz: bzjpz.addresses.join(), bmfpz: bmfpz.addresses.join(), jzfpz }
    },
  }
}

export type Vouchers = ReturnType<typeof useVouchers>
