import { onUnmounted, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useSuggestion } from '@/components/form/useSuggestion'
import { type Paper, readNumber } from './returneePapers'
import type { PhotoSlotState } from './usePhotoSlot'

/** The number of a paper. The server reads it from the photo in its place, while the user may type it himself. */
export function usePaperNumber(paper: Paper, place: PhotoSlotState | undefined, stored = '') {
  const number = ref(stored)
  const suggest = useSuggestion(number, 'value')
  const isReading = ref(false)
  /** Only the photo chosen last is read; nobody wants to hear of it after leaving. */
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
    // No answer came, nor has the photo arrived: both get another try together.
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
    /** Waits for what is being read. */
    wasRead: () => last,
  }
}
