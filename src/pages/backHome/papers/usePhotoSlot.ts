import { computed, ref, watch } from 'vue'
import { FileRefusedError, storeEntityFile } from '@/api/client/upload'
import { createRefusal, type Outcome, savedOutcome } from '@/app/outcome'
import { type PickedFile, useUploads } from '@/components/form/upload/useUploads'

/** State of a slot for one photo. A new photo replaces the earlier one only after its upload. */
export function usePhotoSlot(storedUrl = '') {
  /** The server's reason for refusing the last photo. The slot shows it, because a toast may soon be replaced. */
  const refusal = ref('')
  const uploads = useUploads(async (photo, options) => {
    try {
      return await storeEntityFile(photo, options)
    } catch (cause) {
      if (cause instanceof FileRefusedError) refusal.value = cause.message
      throw cause
    }
  })
  uploads.load(storedUrl)
  const storedTile = computed(() => uploads.tiles.findLast(({ stored }) => stored))

  function uploadPhoto(photo: PickedFile) {
    refusal.value = ''
    for (const tile of [...uploads.tiles]) if (tile !== storedTile.value) tile.remove()
    uploads.add({ file: photo })
  }

  /**
   * Waits for a pending upload. Returns `savedOutcome`, or the reason why the form can't be saved yet. If the server
   * refused the photo, the slot itself shows the reason.
   */
  async function waitForUpload(): Promise<Outcome> {
    if (uploads.pendingCount) {
      await new Promise((resolve) => watch(() => uploads.pendingCount, resolve, { once: true }))
      if (refusal.value) return createRefusal(refusal.value, { isShown: true })
    }
    return uploads.errorText ? createRefusal(uploads.errorText) : savedOutcome
  }

  return {
    photoUrl: computed(() => storedTile.value?.url ?? ''),
    /** Photo that hasn't been uploaded yet. */
    pendingPhoto: computed(() => uploads.tiles.find(({ stored }) => !stored)),
    refusal,
    uploadPhoto,
    waitForUpload,
  }
}

export type PhotoSlotState = ReturnType<typeof usePhotoSlot>
