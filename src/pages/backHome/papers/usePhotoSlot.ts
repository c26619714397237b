import { onScopeDispose, ref } from 'vue'
import { FileRefused, storeEntityFile } from '@/api/client/upload'
import { toast } from '@/app/messages'

/**
 * The place of one photo. A new one takes it only once it is stored; until then, and after a failure, the
 * earlier one stays.
 */
export function usePhotoSlot(stored = '') {
  const address = ref(stored)
  const isSending = ref(false)
  /** Why the last photo did not arrive. A toast alone could give way to what was read from the photo. */
  const fault = ref('')
  let transfer: AbortController | undefined
  let last: Promise<boolean> | undefined
  onScopeDispose(() => transfer?.abort())

  async function store(photo: File) {
    transfer?.abort()
    const { signal } = (transfer = new AbortController())
    isSending.value = true
    fault.value = ''
    try {
      const { url } = await storeEntityFile(photo, { signal })
      if (!signal.aborted) address.value = url
      return !signal.aborted
    } catch (error) {
      if (!signal.aborted) {
        console.warn(error)
        fault.value = error instanceof FileRefused ? error.message : '照片上传失败，请重新选择'
        toast(fault.value)
      }
      return false
    } finally {
      if (transfer.signal === signal) {
        isSending.value = false
        last = undefined
      }
    }
  }

  return {
    address,
    isSending,
    fault,
    take: (photo: File) => (last = store(photo)),
    /** Waits for a photo on its way. False when it did not arrive: the user has been told. */
    arrived: async () => (await last) ?? true,
  }
}

export type PhotoSlotState = ReturnType<typeof usePhotoSlot>
