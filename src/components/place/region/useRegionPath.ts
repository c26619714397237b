/*
 * Keeps a region's path in step with a code that may change, and gives `useRetry` the state and
 * the function to load again.
 */
import { ref, shallowRef, watch } from 'vue'
import { useRetry } from '@/app/useRetry'
import { codeOf, loadRegionPath, type RegionPath } from './regionPath'

/** Loads the path to the region with this code, unless `path` already leads to it. */
export function useRegionPath(getCode: () => string) {
  const path = shallowRef<RegionPath>([])
  const state = ref<'loading' | 'loaded' | 'failed'>('loaded')

  async function load() {
    const code = getCode()
    if (code === codeOf(path.value)) return void (state.value = 'loaded')
    path.value = []
    state.value = 'loading'
    // A failure gives undefined, unlike an unknown code, which gives an empty path.
    const newPath = await loadRegionPath(code).catch((error: unknown) => {
      console.warn('获取数据失败', error)
    })
    // Drops a reply for a code that is no longer wanted, or whose path another call has filled in
    // meanwhile.
    if (code !== getCode() || code === codeOf(path.value)) return
    path.value = newPath ?? []
    state.value = newPath ? 'loaded' : 'failed'
  }
  watch(getCode, load, { immediate: true })
  useRetry(() => state.value, load)
  return { path, state }
}
