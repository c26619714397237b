import { onUnmounted, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useSuggestion } from '@/components/form/useSuggestion'
import { type Paper, readNumber } from './returneePapers'
import type { PhotoSlotState } from './usePhotoSlot'

/** Number of a document. The server reads it from the photo, while the user can also type it. */
export function usePaperNumber(paper: Paper, place: PhotoSlotState | undefined, stored = '') {
  const number = ref(stored)
  const suggest = useSuggestion(number, 'value')
  const isReading = ref(false)
  /** Photo chosen last. Only this one is read, and no toast is shown after the user has left. */
  let latest: PickedFile | undefined
  onUnmounted(() => (latest = undefined))

  let last: Promise<void> | undefined
  const read = (photo: PickedFile) => (last = readFrom(photo))

  async function readFrom(photo: PickedFile) {
    latest = photo
    isReading.value = true
    const reading = readNumber(paper, photo).catch(console.warn)
    await suggest(async () => {
      const value = await reading
      return value && latest === photo ? { value } : undefined
    })
    if (latest !== photo) return
    isReading.value = false
    const found = await reading
    // Neither the reading nor the upload has succeeded. Both are retried together.
    if (found === undefined && place?.fresh.value) return
    latest = undefined
    if (!found) toast(paper.unread)
    else if (number.value === found) toast('识别成功', { icon: 'success' })
  }
  watch(
    () => place?.address.value,
    () => latest && !isReading.value && read(latest),
  )

  return {
    number,
    isReading,
    read,
    /** Resolves when the current photo has been read. */
    wasRead: () => last,
  }
}
