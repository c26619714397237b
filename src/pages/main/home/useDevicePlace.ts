import { ref } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { locateDevice } from '@/components/place/locateDevice'
import { platform } from '@/device/facility'
import { permissions } from '@/device/permissions'

/** Locates the device on each page show. Android's permission dialog waits until the user asks for it. */
export function useDevicePlace() {
  const mustAllow = ref(false)

  async function locate() {
    // The home tab works without a position: it keeps showing the last city.
    await locateDevice().catch((error: unknown) => console.info('No position:', error))
  }

  async function allow() {
    const { askPermission } = await import('@/components/place/askPermission')
    if (!(await askPermission('position'))) return
    mustAllow.value = false
    await locate()
  }

  onPageShow(async () => {
    mustAllow.value =
      platform() === 'android' && !(await permissions.isGranted('position').catch(() => false))
    if (!mustAllow.value) await locate()
  })
  return { mustAllow, allow }
}
