import { ref, watch } from 'vue'
import { useFrame } from '../page/useFrame'

/** Returns whether a picture has failed to load. Set it on an error; it resets when the picture should load again. */
export function useLoadFailure(getUrl: () => string | undefined) {
  const frame = useFrame()
  const hasFailed = ref(false)
  watch([getUrl, () => frame?.retryCount.value], () => (hasFailed.value = false))
  return hasFailed
}
