import { computed, ref, watch } from 'vue'
import { FileRefused, storeEntityFile } from '@/api/client/upload'
import { type Outcome, refused, taken } from '@/app/outcome'
import { type PickedFile, useUploads } from '@/components/form/upload/useUploads'

/** Slot for one photo. A new photo replaces the earlier one only after it is uploaded. */
export function usePhotoSlot(kept = '') {
  /**
   * Why the server refused the last photo. A toast alone could be replaced by the one about the number that was read.
   */
  const refusal = ref('')
  const uploads = useUploads(async (photo, watched) => {
    try {
      return await storeEntityFile(photo, watched)
    } catch (cause) {
      if (cause instanceof FileRefused) refusal.value = cause.message
      throw cause
    }
  })
  uploads.load(kept)
  const shown = computed(() => uploads.tiles.findLast(({ stored }) => stored))

  function take(photo: PickedFile) {
    refusal.value = ''
    for (const tile of [...uploads.tiles]) if (tile !== shown.value) tile.remove()
    uploads.add({ file: photo })
  }

  /** Waits for a photo that is still uploading, and returns whether it has arrived. The slot itself shows a refusal. */
  async function arrived(): Promise<Outcome> {
    if (uploads.pending) {
      await new Promise((resolve) => watch(() => uploads.pending, resolve, { once: true }))
      if (refusal.value) return refused(refusal.value, { isShown: true })
    }
    return uploads.problem ? refused(uploads.problem) : taken
  }

  return {
    address: computed(() => shown.value?.url ?? ''),
    /** Photo that is not uploaded yet. */
    fresh: computed(() => uploads.tiles.find(({ stored }) => !stored)),
    refusal,
    take,
    arrived,
  }
}

export type PhotoSlotState = ReturnType<typeof usePhotoSlot>
