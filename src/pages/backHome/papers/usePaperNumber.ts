import { onUnmounted, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useSuggestion } from '@/components/form/useSuggestion'
import { type Paper, readNumber } from './returneePapers'
import type { PhotoSlotState } from './usePhotoSlot'

/** Number of a document, read from the photo by the server or typed by the user. */
export function usePaperNumber(paper: Paper, photoSlot: PhotoSlotState | undefined, stored = '') {
  const number = ref(stored)
  const suggest = useSuggestion(number, 'value')
  const isReading = ref(false)
  /** Latest photo. Only its result is used, and no toast is shown after the user leaves. */
  let latestPhoto: PickedFile | undefined
  onUnmounted(() => (latestPhoto = undefined))

  let lastReading: Promise<void> | undefined
  const read = (photo: PickedFile) => (lastReading = readFrom(photo))

  async function readFrom(photo: PickedFile) {
    latestPhoto = photo
    isReading.value = true
    const reading = readNumber(paper, photo).catch(console.warn)
    await suggest(async () => {
      const value = await reading
      return value && latestPhoto === photo ? { value } : undefined
    })
    if (latestPhoto !== photo) return
    isReading.value = false
    const foundNumber = await reading
    // Text recognition failed: it is retried once the photo has been uploaded.
    if (foundNumber === undefined && photoSlot?.fresh.value) return
    latestPhoto = undefined
    if (!foundNumber) toast(paper.unreadableText)
    else if (number.value === foundNumber) toast('识别成功', { icon: 'success' })
  }
  watch(
    () => photoSlot?.address.value,
    () => latestPhoto && !isReading.value && read(latestPhoto),
  )

  return {
    number,
    isReading,
    read,
    /** Resolves when the current photo has been read. */
    wasRead: () => lastReading,
  }
}
