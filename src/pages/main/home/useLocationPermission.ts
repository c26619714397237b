import { ref } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { locateDevice } from '@/components/place/locateDevice'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'

/**
 * Determines the user's position each time the page is shown. On Android, this needs the location permission, which is
 * requested only when the page calls `requestPermission`, after a tap.
 */
export function useLocationPermission() {
  const needsPermission = ref(false)

  async function locate() {
    // The home tab works without a new position: the city in its header stays the same.
    await locateDevice().catch((error: unknown) => console.info('No position:', error))
  }

  async function requestPermission() {
    const { askPermission } = await import('@/components/place/askPermission')
    if (!(await askPermission('position'))) return
    needsPermission.value = false
    await locate()
  }

  onPageShow(async () => {
    // Lets the page appear first: the code for positions loads separately.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    needsPermission.value =
      platform() === 'android' && !(await permissions.isGranted('position').catch(() => false))
    if (!needsPermission.value) await locate()
  })
  return { needsPermission, requestPermission }
}
