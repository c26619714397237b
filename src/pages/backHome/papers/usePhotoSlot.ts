import { computed, ref, watch } from 'vue'
import { FileRefusedError, storeEntityFile } from '@/api/client/upload'
import { createRefusal, type Outcome, savedOutcome } from '@/app/outcome'
import { type PickedFile, useUploads } from '@/components/form/upload/useUploads'

/** Slot for one photo. A new photo replaces the earlier one only after it is uploaded. */
export function usePhotoSlot(storedAddress = '') {
  /** Why the server refused the last photo. Not only a toast: the one about the number could replace it. */
  const refusal = ref('')
  const uploads = useUploads(async (photo, watched) => {
    try {
      return await storeEntityFile(photo, watched)
    } catch (cause) {
      if (cause instanceof FileRefusedError) refusal.value = cause.message
      throw cause
    }
  })
  uploads.load(storedAddress)
  const storedTile = computed(() => uploads.tiles.findLast(({ stored }) => stored))

  function take(photo: PickedFile) {
    refusal.value = ''
    for (const tile of [...uploads.tiles]) if (tile !== storedTile.value) tile.remove()
    uploads.add({ file: photo })
  }

  /** Waits for a photo that is still uploading, and returns whether it has arrived. The slot itself shows a refusal. */
  async function arrived(): Promise<Outcome> {
    if (uploads.pendingCount) {
      await new Promise((resolve) => watch(() => uploads.pendingCount, resolve, { once: true }))
      if (refusal.value) return createRefusal(refusal.value, { isShown: true })
    }
    return uploads.errorText ? createRefusal(uploads.errorText) : savedOutcome
  }

  return {
    address: computed(() => storedTile.value?.url ?? ''),
    /** Photo that is not uploaded yet. */
    fresh: computed(() => uploads.tiles.find(({ stored }) => !stored)),
    refusal,
    take,
    arrived,
  }
}

export type PhotoSlotState = ReturnType<typeof usePhotoSlot>
