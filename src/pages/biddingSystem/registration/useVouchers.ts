import { storedDocument, storeDocument } from '@/api/client/upload'
import type { Fees } from '@/api/trading/biddingCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { isSet } from '@/utils/isSet'

type Dues = Pick<Partial<Fees>, 'sfjnbzj' | 'sfbmf'>

const namesIn = (text: string | undefined) => (text ?? '').split(',').filter(Boolean)

/** The photos that prove a registrant's payments, by the field of the server that keeps them. */
export function useVouchers() {
  const bzjpz = useUploads(storeDocument)
  const bmfpz = useUploads(storeDocument)
  /** Nobody hands these in here; they go back as they came. */
  let jzfpz = ''
  return {
    bzjpz,
    bmfpz,
    load(fees: Partial<Fees>) {
      bzjpz.load(namesIn(fees.bzjpz).map(storedDocument))
      bmfpz.load(namesIn(fees.bmfpz).map(storedDocument))
      jzfpz = fees.jzfpz ?? ''
    },
    /** What stands against handing them in. */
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
