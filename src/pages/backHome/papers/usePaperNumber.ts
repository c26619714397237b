import { onUnmounted, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useSuggestion } from '@/components/form/useSuggestion'
import { type Paper, readNumber } from './returneePapers'
import type { PhotoSlotState } from './usePhotoSlot'

/** Manages the number of a document, which the server reads from a photo or the user types. */
export function usePaperNumber(
  paper: Paper,
  photoSlot: PhotoSlotState | undefined,
  storedNumber = '',
) {
  const number = ref(storedNumber)
  const suggest = useSuggestion(number, 'value')
  const isReading = ref(false)
  /** Latest photo, while its number may still be read. Results for any other photo are ignored. */
  let latestPhoto: PickedFile | undefined
  onUnmounted(() => (latestPhoto = undefined))

  let lastReading: Promise<void> | undefined
  const startReading = (photo: PickedFile) => (lastReading = readPhoto(photo))

  async function readPhoto(photo: PickedFile) {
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
    // The request failed. The number is read again when the photo has been uploaded.
    if (foundNumber === undefined && photoSlot?.pendingPhoto.value) return
    latestPhoto = undefined
    if (!foundNumber) toast(paper.unreadableText)
    else if (number.value === foundNumber) toast('识别成功', { icon: 'success' })
  }
  watch(
    () => photoSlot?.photoUrl.value,
    () => latestPhoto && !isReading.value && startReading(latestPhoto),
  )

  return {
    number,
    isReading,
    startReading,
    /** Resolves when the number on the latest photo has been read, or reading it has failed. */
    waitForReading: () => lastReading,
  }
}
