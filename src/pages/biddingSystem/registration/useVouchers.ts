import { type MaybeRefOrGetter, type Ref, toValue, watch } from 'vue'
import { storeDocument, toStoredDocument } from '@/api/client/upload'
import type { RegistrationFees } from '@/api/trading/biddingCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { isFlagSet } from '@/utils/isFlagSet'

type FeesDue = Pick<Partial<RegistrationFees>, 'sfjnbzj' | 'sfbmf'>

const splitNames = (text: string | undefined) => (text ?? '').split(',').filter(Boolean)

/**
 * Photos of the payment vouchers, keyed by the server's field names. Shows the stored ones, and keeps the user's changes
 * as long as they can be sent. After that, an unsent photo would look like a stored one.
 */
export function useVouchers(
  fees: Readonly<Ref<Partial<RegistrationFees> | undefined>>,
  canPay: MaybeRefOrGetter<boolean>,
) {
  const bzjpz = useUploads(storeDocument)
  const bmfpz = useUploads(storeDocument)
  /** Vouchers of the attestation fee. The user can't change them: if loaded, they are sent back unchanged. */
  let jzfpz = ''

  watch([fees, () => toValue(canPay)], ([loadedFees, keepsChanges]) => {
    if (!loadedFees) return
    const show = keepsChanges ? 'update' : 'load'
    bzjpz[show](splitNames(loadedFees.bzjpz).map(toStoredDocument))
    bmfpz[show](splitNames(loadedFees.bmfpz).map(toStoredDocument))
    jzfpz = loadedFees.jzfpz ?? ''
  })

  return {
    bzjpz,
    bmfpz,
    /** Returns why the vouchers can't be submitted; undefined if they can. */
    getProblem({ sfjnbzj, sfbmf }: FeesDue) {
      if (bzjpz.pendingCount || bmfpz.pendingCount) return '请等待图片上传成功'
      const isVoucherMissing =
        (isFlagSet(sfjnbzj) && !bzjpz.tiles.length) || (isFlagSet(sfbmf) && !bmfpz.tiles.length)
      return isVoucherMissing ? '请上传相关凭证后再提交！' : (bzjpz.errorText ?? bmfpz.errorText)
    },
    get hasUnsavedChanges() {
      return bzjpz.hasUnsavedChanges || bmfpz.hasUnsavedChanges
    },
    /** Call this after a save if the page stays open. */
    markSaved() {
      bzjpz.markSaved()
      bmfpz.markSaved()
    },
    get storedNames() {
      return { bzjpz: bzjpz.storedUrls.join(), bmfpz: bmfpz.storedUrls.join(), jzfpz }
    },
  }
}

export type Vouchers = ReturnType<typeof useVouchers>
